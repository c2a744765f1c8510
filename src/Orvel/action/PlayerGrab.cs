namespace Orvel;

/// <summary>One character carries another at a point of its model.</summary>
public sealed class PlayerGrab(PlayerObj owner)
{
    /// <summary>The hit that a victim takes when it is let go against the holder's will.</summary>
    internal const int InterruptHitPro = 100101;
    const int CarriedUstate = 5202;

    public readonly PlayerObj plOwner = owner;
    public PlayerObj? plGrabbing;
    public PlayerObj? plGrabBy;
    public float fGrabMarkTimeRemain;

    public bool IsGrabing() => plGrabbing.IsAlive();

    public bool IsBeingGrabbed() => plGrabBy.IsAlive();

    public void GrabOther(PlayerObj? pl) => plGrabbing = pl;

    public void GrabEnd(PlayerObj? pl) => plGrabbing = null;

    public void GrabByOther(PlayerObj? pl) => plGrabBy = pl;

    public void GrabByOtherEnd()
    {
        if (plGrabBy.IsAlive() && plGrabBy.IsValid() && plGrabBy.mGrab is { } holder)
            holder.plGrabbing = null;
        plGrabBy = null;
        fGrabMarkTimeRemain = 0;
    }

    public void GrabInterrupt()
    {
        var victim = plGrabbing;
        plGrabbing = null;
        if (!victim.IsAlive())
            return;

        victim.mGrab?.GrabByOtherEnd();
        _LeaveCarryingActs();
        Battle.Cur?.PlayerForceBehit(victim, InterruptHitPro, null, plOwner, 1);
        if (victim.mUstateMgr?.Find(CarriedUstate) != null)
            victim.mUstateMgr.Remove(CarriedUstate);
    }

    /// <summary>Has no effect.</summary>
    public void DoActGrabCtrl(Vector3 vOffset, int nStateParam, bool bInvert) { }

    public void DoActGrabEnd(PlayerActGrabEndConf gend)
    {
        if (Battle.Cur == null || plGrabbing is not { } victim || !victim.IsAlive())
            return;

        plGrabbing = null;
        victim.SetFace(gend.bInvertFace ? plOwner.GetFace() : PlayerDef.NegativeFace(plOwner.GetFace()));
    }

    /// <summary>Who is carried hangs at the holder's hand, until the unit state of being held is over.</summary>
    public void DoUpdate(float dt)
    {
        _ValidateGrabbedPlayers();
        if (plGrabBy is not { } holder)
            return;

        if (
            plOwner.mUstateMgr is { mUstateAttr.bBeGrabbed: true }
            && holder.mModel.IsAlive()
            && holder.mModel.GetGrabTagPoint() is { } hand
        )
        {
            plOwner.SetPos(hand.Node.Position);
            plOwner.Node.Rotation = hand.Node.Rotation;
        }
        else
            holder.DoGrabEnd();
    }

    void _ValidateGrabbedPlayers()
    {
        if (plGrabbing != null && (!plGrabbing.IsAlive() || !plGrabbing.IsValid()))
        {
            plGrabbing = null;
            _LeaveCarryingActs();
        }
        if (!plGrabBy.IsAlive() || !plGrabBy.IsValid())
            plGrabBy = null;
    }

    /// <summary>The current act plays on; the next one is the owner's own again.</summary>
    void _LeaveCarryingActs() => plOwner.RefreshStateMgr((int)ePlayerState.none);

    public void Release() => plGrabbing = plGrabBy = null;
}
