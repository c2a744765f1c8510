namespace Orvel;

/// <summary>Raises a scene event when its object is switched on.</summary>
public sealed class SceneEventComponent : Component
{
    /// <summary>Set: the event waits for the mode's next step. Clear: its rules fire at once.</summary>
    public bool bTriggerForce;
    public int nSceneEvent = 8000;
    public int nSceneEventParam;

    protected override void OnEnabled()
    {
        if (GameContext.mCurGameMode is not { } mode)
            return;

        if (bTriggerForce)
            mode.InvokeSceneEvent(nSceneEvent, nSceneEventParam);
        else
            mode.InvokeSceneEventForce(nSceneEvent, nSceneEventParam);
    }
}
