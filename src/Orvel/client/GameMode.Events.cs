namespace Orvel;

/// <summary>Scene events, and the script objects that follow them.</summary>
public partial class GameMode
{
    /// <summary>The scene's rules hear of it in the next step, its level logic at once.</summary>
    public void InvokeSceneEvent(int ev, int evp) { }
    /// <summary>Fires the matching rules at once, without their delays.</summary>
    public void InvokeSceneEventForce(int ev, int evp) { }
    public void OnSceneEventTriggered(int ev, int param) { }

    public SceneLogicRun.SceneLogicRunNode? StartLogic(string sLogic, object? oParam) => null;
    public void StopLogic(string sLogic) { }
    public SceneLogicRun.SceneLogicRunNode? GetLogic(string sLogic) => null;
    public void CallLogicEvent(string sLogic, string sEvent, string sParam) { }
}
