namespace Orvel;

/// <summary>
/// One character holds another during an act. Meanwhile, most of the victim's acts and skills are blocked. Scripts
/// begin and end the hold. It also ends when the holder is hurt or dies.
/// </summary>
public sealed class PlayerGrab2(PlayerObj owner)
{
    public readonly PlayerObj plOwner = owner;

    /// <summary>The character that the owner holds; null if there is none.</summary>
    public PlayerObj? plActGrabbing;

    /// <summary>The character that holds the owner; null if there is none.</summary>
    public PlayerObj? plActGrabbed;

    public bool IsGrabing() => plActGrabbing.IsAlive();

    public bool IsBeingGrabbed() => plActGrabbed.IsAlive();

    public void GrabStartLink(PlayerObj plTarg)
    {
        plActGrabbing = plTarg;
        if (plTarg.mGrab2 is { } victim)
            victim.plActGrabbed = plOwner;
    }

    public void GrabDeLink(PlayerObj plTarg)
    {
        if (plActGrabbing == plTarg && plTarg.mGrab2 is { } victim && victim.plActGrabbed == plOwner)
            victim.plActGrabbed = null;
        plActGrabbing = null;
    }

    public void GrabInterrupt()
    {
        var victim = plActGrabbing;
        plActGrabbing = null;
        if (!victim.IsAlive())
            return;

        if (victim.mGrab2 is { } grab)
            grab.plActGrabbed = null;
        if (!victim.IsHPZero)
        {
            victim.SetAction(ActIds.DroppedFromHold, ActOverride.Always);
            plOwner.Battle?.PlayerForceBehit(victim, HitProIds.Dropped, null, plOwner, 1);
        }
        victim.mUstateMgr?.RemoveByTagMask(Ustate.TagMaskByTagName("grab"));
    }

    public void DoUpdate(float dt) => _ValidateGrabbedPlayers();

    void _ValidateGrabbedPlayers()
    {
        if (plActGrabbing != null && !PlayerGrab.IsInBattle(plActGrabbing))
            GrabDeLink(plActGrabbing);
        if (plActGrabbed != null && !PlayerGrab.IsInBattle(plActGrabbed))
        {
            plActGrabbed = null;
            if (!plOwner.IsHPZero)
                plOwner.SetAction(ActIds.DroppedFromHold, ActOverride.Always); // as when the holder is interrupted
            plOwner.mUstateMgr?.RemoveByTagMask(Ustate.TagMaskByTagName("grab"));
        }
    }

    public void Release() => plActGrabbing = plActGrabbed = null;
}
