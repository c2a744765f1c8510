namespace Orvel;

public sealed partial class ShootObj
{
    /// <summary>Shared by all projectiles; the box manager copies it at once.</summary>
    static ShootAttackBoxConf?[]? _arAttackBoxBuffer;

    static ShootObj() => StaticState.Register(() => _arAttackBoxBuffer = null);

    /// <summary>
    /// Turns on the attack boxes that are due. If there are more than a projectile can have, only the first ones count.
    /// </summary>
    void _ProcAttackBox()
    {
        if (!mAttBoxMgr.IsAlive() || mCurStateConf is not { } state)
            return;

        var due = _arAttackBoxBuffer ??= new ShootAttackBoxConf?[ClientSettings.nMaxAttackBoxPerPlayer];
        int count = 0;
        foreach (var box in state.arAttBox)
            if (count < due.Length && IsDue(box.fStartFrame, box.fEndFrame))
                due[count++] = box;
        mAttBoxMgr.SetCurAttackBox(due, count);
    }

    public bool CheckCanHitPlayer(PlayerObj pl, ShootAttackBoxConf? abc) =>
        CanHit && !pl.IsHPZero && (abc == null || PlayerDef.CheckTargetFilter(this, pl, abc.mBox.nTargFilter));

    /// <summary>
    /// Whether a box may hit that projectile. Nothing in the client asks: projectiles do not hit each other.
    /// </summary>
    public bool CheckCanHitShootObj(ShootObj other, ShootAttackBoxConf? abc) =>
        CanHit && (abc == null || PlayerDef.CheckTargetFilter(this, other, abc.mBox.nTargFilter));

    bool CanHit => Battle is { HasEnded: false };

    /// <summary>Whether the box may hit the character, which it does only once in a state.</summary>
    bool _BoxCanHitPlayer(PlayerObj pl, ShootAttackBoxConf abc) =>
        CheckCanHitPlayer(pl, abc) && !mHitHist.CheckHist(pl, abc.nUniqueID);

    public void TriggerHitPlayer(PlayerObj pl, ShootAttackBox ab, Node? trHit)
    {
        if (ab.mConf is not { } conf || !_BoxCanHitPlayer(pl, conf))
            return;

        mLastHitBoxConf = conf;
        BattleDamage.PlayerHitByShoot(this, pl, conf.mBox.nHitProID, mStartParam.mSkSS, trHit, ab);
        mLastHitBoxConf = null;
    }

    /// <summary>Hits without a box: the character's team and earlier hits do not matter.</summary>
    public void HitDirect(PlayerObj? pl, int nHitPro)
    {
        if (!pl.IsAlive())
        {
            LogMgr.LogOnce(LogMgr.LOG_BATTLE, "ShootObj.HitDirect: missing target");
            return;
        }
        if (!CheckCanHitPlayer(pl, null))
            return;

        mLastHitBoxConf = null;
        BattleDamage.PlayerHitByShoot(this, pl, nHitPro, mStartParam.mSkSS, HitPoint(pl), null);
    }

    internal static Node? HitPoint(PlayerObj pl) => pl.mModel.IsAlive() ? pl.mModel.trHitEffectBind : null;

    /// <summary>Records a hit that has landed, begins the hit lag, and carries out the clusters for hits.</summary>
    public void PostProcHitPlayer(PlayerObj pl)
    {
        if (mLastHitBoxConf is { } box)
            mHitHist.Add(pl, box.nUniqueID);
        mTargetMgr?.SetLastHitPlayer(pl);
        if (mCurStateConf is not { } state)
            return;

        mTimeCtrl.SetHitLag(state.hitlag.fDuration, state.hitlag.fTimeScale);
        if (state.HitTrigger != null)
            ExecuteActionList(state.HitTrigger);
        int hits = mHitHist.GetHitCount();
        for (int i = 0; i < mCurStateConf?.arHitNTrigger.Length; i++)
        {
            if (mCurStateConf.arHitNTrigger[i] is var trigger && trigger.nCount != hits)
                continue;

            if (!ExecuteActionList(trigger.ActionClust))
                DeactivateWaitDestroy();
            return;
        }
    }

    /// <summary>
    /// Keeps all boxes from hitting that character in this state. It counts as a hit for
    /// <see cref="ShootStateConf.arHitNTrigger"/>.
    /// </summary>
    public void AddBlackListPlayer(PlayerObj pl) => mHitHist.Add(pl, ShootHitHistory.AnyBox);

    public PlayerObj? GetLastHit() => mTargetMgr?.GetLastHitPlayer();

    public ShootObj? GetLastHitShootObj() => mHitShootHist.GetLast() as ShootObj;

    /// <summary>Always 0.</summary>
    public float GetFaceByAttackDirType(int nType) => 0;
}
