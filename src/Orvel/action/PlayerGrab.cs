namespace Orvel;

/// <summary>
/// One character carries another at the tag point "Grab" of its model; see <see cref="PlayerObj.DoGrab"/>.
/// </summary>
public sealed class PlayerGrab(PlayerObj owner)
{
    public readonly PlayerObj plOwner = owner;

    /// <summary>Whom the owner carries; null for nobody.</summary>
    public PlayerObj? plGrabbing;

    /// <summary>Who carries the owner; null for nobody.</summary>
    public PlayerObj? plGrabBy;
    public float fGrabMarkTimeRemain;

    public bool IsGrabing() => plGrabbing.IsAlive();

    public bool IsBeingGrabbed() => plGrabBy.IsAlive();

    public void GrabOther(PlayerObj? pl) => plGrabbing = pl;

    public void GrabEnd(PlayerObj? pl) => plGrabbing = null;

    public void GrabByOther(PlayerObj? pl) => plGrabBy = pl;

    public void GrabByOtherEnd()
    {
        if (IsInBattle(plGrabBy) && plGrabBy!.mGrab is { } holder)
            holder.plGrabbing = null;
        plGrabBy = null;
        fGrabMarkTimeRemain = 0;
        plOwner.SetFaceForce(plOwner.GetFace()); // upright again: while carried, it had the rotation of the grab point
    }

    /// <summary>
    /// Drops the character that the owner carries. That character takes the hit <see cref="HitProIds.Dropped"/>. Called
    /// when the owner is hurt or dies.
    /// </summary>
    public void GrabInterrupt()
    {
        var victim = plGrabbing;
        plGrabbing = null;
        if (!victim.IsAlive())
            return;

        victim.mGrab?.GrabByOtherEnd();
        _LeaveCarryingActs();
        plOwner.Battle?.PlayerForceBehit(victim, HitProIds.Dropped, null, plOwner, 1);
        // A victim that does not react to the hit, for instance under super armour, would stay in the air.
        if (victim.GetState() == (int)ePlayerState.hurtgrab)
            victim.SetAction(ActIds.PutDown, ActOverride.UnlessGrabbed);
        victim.mUstateMgr?.Remove(UstateIds.CarriedLonger);
    }

    /// <summary>Has no effect.</summary>
    public void DoActGrabCtrl(Vector3 vOffset, int nStateParam, bool bInvert) { }

    public void DoActGrabEnd(PlayerActGrabEndConf gend)
    {
        if (plOwner.Battle == null || plGrabbing is not { } victim || !victim.IsAlive())
            return;

        plGrabbing = null;
        victim.SetFace(gend.bInvertFace ? plOwner.GetFace() : PlayerDef.NegativeFace(plOwner.GetFace()));
    }

    /// <summary>
    /// While the owner is carried, keeps it at the holder's point "Grab". Once the ustate of being carried is over, the
    /// holder puts it down.
    /// </summary>
    public void DoUpdate(float dt)
    {
        _ValidateGrabbedPlayers();
        if (plGrabBy is not { } holder)
            return;

        var hand = holder.mModel.IsAlive() ? holder.mModel.GetGrabTagPoint() : null;
        if (hand != null && plOwner.mUstateMgr is { mUstateAttr.bBeGrabbed: true })
        {
            plOwner.SetPos(hand.Node.Position);
            plOwner.Node.Rotation = hand.Node.Rotation;
        }
        else
            holder.DoGrabEnd();
    }

    void _ValidateGrabbedPlayers()
    {
        if (plGrabbing is { } carried && !IsInBattle(carried))
        {
            // A body that still counts as carried would end whatever the owner carries next.
            if (carried.mGrab is { } body && body.plGrabBy == plOwner)
                body.GrabByOtherEnd();
            plGrabbing = null;
            _LeaveCarryingActs();
        }
        if (plGrabBy != null && !IsInBattle(plGrabBy))
        {
            GrabByOtherEnd();
            plOwner.SetAction(ActIds.PutDown, ActOverride.Always); // as when a holder puts it down
        }
    }

    /// <summary>
    /// Whether the partner still takes part in the battle. One whose own node is inactive has left; a stage that is
    /// hidden with all its characters changes nothing.
    /// </summary>
    internal static bool IsInBattle(PlayerObj? partner) => partner is { Node.Active: true } && partner.IsValid();

    /// <summary>
    /// Gives the owner its usual acts again, instead of those for carrying. The current act plays on.
    /// </summary>
    void _LeaveCarryingActs() => plOwner.RefreshStateMgr((int)ePlayerState.none);

    public void Release() => plGrabbing = plGrabBy = null;
}
