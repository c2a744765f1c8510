namespace Orvel;

// Scene events, and the script objects that listen to them.
public partial class GameMode
{
    /// <summary>Raises a scene event. The scene's rules get it in the next step, its level logic at once.</summary>
    public void InvokeSceneEvent(int ev, int evp)
    {
        var happened = new BattleSceneEvent(ev, evp);
        mEventProc.MsgInput(happened);
        TellLevelLogic(happened);
    }

    /// <summary>Fires the matching rules at once, without their delays.</summary>
    public void InvokeSceneEventForce(int ev, int evp)
    {
        var happened = new BattleSceneEvent(ev, evp);
        mEventProc.InvokeEventForce(happened);
        TellLevelLogic(happened);
    }

    void TellLevelLogic(BattleSceneEvent happened)
    {
        if (mGameScene?.mBC is { } logic && logic.IsAlive())
            logic.InvokeSceneEvent(happened.evt, happened.arg_a);
    }

    /// <summary>
    /// Called by <see cref="SceneEventProc"/> for each event that it handles; passes the event on to the script
    /// objects.
    /// </summary>
    public void OnSceneEventTriggered(int ev, int param) => mLogicRun?.OnSceneEventTriggered(ev, param);

    public SceneLogicRun.SceneLogicRunNode? StartLogic(string sLogic, object? oParam) =>
        mLogicRun?.StartLogic(sLogic, FunctionParamSet.AutoConvertFrom(oParam));

    public void StopLogic(string sLogic) => mLogicRun?.StopLogic(sLogic);

    public SceneLogicRun.SceneLogicRunNode? GetLogic(string sLogic) => mLogicRun?.GetLogic(sLogic);

    public void CallLogicEvent(string sLogic, string sEvent, string sParam) =>
        mLogicRun?.LogicEvent(sLogic, sEvent, new(sParam));
}
