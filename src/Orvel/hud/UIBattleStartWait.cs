namespace Orvel;

/// <summary>Waits until the hero does anything but stand or pose, then raises a scene event and disappears.</summary>
public sealed class UIBattleStartWait : Component
{
    /// <summary>The scene event to raise; 0 for none.</summary>
    public int nTriggerSceneEvent;

    public void Init(int nTriggerEvent) => nTriggerSceneEvent = nTriggerEvent;

    protected override void OnStep()
    {
        if (HudParts.Hero is not { } hero || (ePlayerState)hero.GetState() is ePlayerState.stand or ePlayerState.pose)
            return;

        Node.Active = false;
        if (nTriggerSceneEvent != 0)
            Battle.Cur?.InvokeSceneEvent(nTriggerSceneEvent, 0);
    }
}
