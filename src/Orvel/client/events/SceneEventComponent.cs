namespace Orvel;

/// <summary>Raises a scene event when its node becomes active.</summary>
public sealed class SceneEventComponent : Component
{
    /// <summary>
    /// If true, the scene's rules get the event in the mode's next step. If false, those that match fire at once,
    /// without their delays.
    /// </summary>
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
