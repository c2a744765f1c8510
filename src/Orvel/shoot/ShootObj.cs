namespace Orvel;

/// <summary>
/// A projectile in flight. It goes through the states of its configuration, and <see cref="ShootMgr"/> removes it when
/// it has ended.
/// </summary>
public sealed partial class ShootObj : GameSceneEntity
{
    public ShootCreateParam mStartParam;
    public ShootAttackBoxMgr? mAttBoxMgr;
    public ShootMotion? mMotion;

    /// <summary>
    /// The hits by its attack boxes in the current state, and the characters from <see cref="AddBlackListPlayer"/>.
    /// </summary>
    public readonly ShootHitHistory mHitHist = new();

    /// <summary>The projectiles that it has hit. Stays empty, since projectiles do not hit each other.</summary>
    public readonly ShootHitHistory mHitShootHist = new();
    public PlayerTargetMgr? mTargetMgr;
    public readonly ShootTarget mTarget = new();
    public ShootStateConf? mCurStateConf;

    /// <summary>Frames since the current state began, 50 a second; fewer during hit lag.</summary>
    public float fCurFrame { get; set; }
    public float fLastFrame { get; set; }
    readonly List<EfObj> lstGoFlyEff = [];
    readonly CBGetTimeScale timeScale;
    Vector3 mvLastDir;

    /// <summary>The projectile's rotation when its direction was last set.</summary>
    public Matrix4x4 matStartRot = Matrix4x4.Identity;

    /// <summary>Its number among the projectiles of its owner.</summary>
    public int nUniqueIDByPlayer { get; set; }
    long lAudioCaller;

    /// <summary>Seconds since the projectile was made.</summary>
    public float fTime { get; set; }
    public bool bWaitDestroy { get; set; }
    public string sTag = "";
    public readonly ShootTimeCtrl mTimeCtrl = new();

    /// <summary>The box of the hit that is being carried out; null for none.</summary>
    ShootAttackBoxConf? mLastHitBoxConf;
    float mLastRepeatCallScriptEllaps;

    public ShootObj() => timeScale = GetTimeScale;

    public override eGameSceneEntityType EntityType => eGameSceneEntityType.shoot;

    /// <summary>The battle of its manager, set before anything else; a preview has none.</summary>
    internal Battle? mBattle;
    internal override GameMode? Mode => mBattle;

    /// <summary>
    /// The character that fired the projectile; it may be destroyed by now. Null if no character did.
    /// </summary>
    public PlayerObj? Player => mStartParam.mPlayer;
    PlayerObj? Owner => Player.IsAlive() ? Player : null;

    /// <summary>0 if the owner is null or destroyed.</summary>
    public long OwnerID => Owner?.GetID() ?? 0;
    public ShootConf? ShootConf => mStartParam.mPro;

    public SkillItem? SkillItem
    {
        get => mStartParam.mSkSS.skit;
        set => mStartParam.mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(Player, value);
    }

    /// <summary>Starts the projectile. Called once, right after it was made.</summary>
    public void Init(in ShootCreateParam scp, int number)
    {
        bWaitDestroy = false;
        mStartParam = scp;
        mFps.MergeFrom(scp.fps);
        mAttBoxMgr = Node.Get<ShootAttackBoxMgr>();
        mAttBoxMgr?.DoStart();
        mTargetMgr = new(this);
        nUniqueIDByPlayer = number;
        lAudioCaller = GameAudioMgr.CallerKey(OwnerID, GameAudioMgr.eCaller.shoot, number);
        SetPos(scp.vInitPos);
        Node.Euler = default;
        if (scp.HasPoint)
            mTarget.SetNamedPos(scp.vTargetPos);
        else
            mTarget.SetTargetByComponentAndOffset(
                scp.compTarget,
                new(mFps.SafeF("tx", 0), mFps.SafeF("ty", 0), mFps.SafeF("tz", 0)),
                mFps.GetS("OffsetByFace") == "1"
            );
        SetDirection(scp.vDir);
        mvLastDir = TransformDirByStartRotation(Vector3.UnitZ);
        fTime = mLastRepeatCallScriptEllaps = 0;
        vLastPos = GetPos();
        if (Owner is { } owner)
            SetTeam(owner.GetTeam(), false);
        sTag = ShootConf?.sTag ?? "";
        if (ShootConf is { arShootState: [var first, ..] })
            ChangeState(first.id);
        if (mCurStateConf == null)
            DeactivateWaitDestroy();
        else
            Log("Start");
    }

    public void SetDirection(Vector3 dir)
    {
        Node.LookAt(GetPos() + dir);
        matStartRot = Node.ToWorld with { Translation = default };
        if (dir.X != 0 || dir.Z != 0)
            fFaceDir = PlayerDef.Dir2Face(dir.X, dir.Z);
    }

    public int GetState() => mCurStateConf?.id ?? -1;

    public Component? GetTarget() => mTarget.compTarg;

    /// <summary>The direction of the last move; before the first one, that in which the projectile was fired.</summary>
    public Vector3 GetDir() => mvLastDir;

    public float GetTimeScale() => mTimeCtrl.TimeScale;

    /// <summary>A point ahead in the direction of the last move; only the z of the offset counts.</summary>
    public Vector3 TransformPointBySpeedDir(Vector3 v) => GetPos() + mvLastDir * v.Z;

    public Vector3 TransformDirByStartRotation(Vector3 v) => Vector3.TransformNormal(v, matStartRot);

    /// <summary>Ends the projectile. <see cref="ShootMgr.UpdateLogicFrame"/> removes it at the end of a step.</summary>
    public void DeactivateWaitDestroy()
    {
        if (bWaitDestroy)
            return;

        DeactivateWaitDestroy_Imp();
        Battle?.mShootMgr?.NotifyShootDeactivate(this);
    }

    public void DeactivateWaitDestroy_Imp()
    {
        if (bWaitDestroy)
            return;

        if (mAttBoxMgr.IsAlive())
            mAttBoxMgr.Release();
        if (lstGoFlyEff is [.., var last] && last.IsAlive())
            last.Node.Active = false;
        GameAudioMgr.Instance.InterruptByCaller(lAudioCaller, false);
        bWaitDestroy = true;
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void OnWallBounce(Vector3 point, int side) { }

    public override void ReleaseEntity()
    {
        base.ReleaseEntity();
        foreach (var effect in lstGoFlyEff)
            BattlePubEffectContainer.TakeBack(effect);
        lstGoFlyEff.Clear();
    }

    /// <summary>Called whenever the projectile is destroyed, even without <see cref="ReleaseEntity"/>.</summary>
    protected override void OnRemoved()
    {
        // When the projectile ended, its sounds were interrupted. Its last step may have started new sounds after that.
        // They play on, except the repeating ones: nothing else would end them.
        if (bWaitDestroy)
            GameAudioMgr.Instance.EndRepeatsByCaller(lAudioCaller);
        else
            GameAudioMgr.Instance.InterruptByCaller(lAudioCaller, false);
        _ReleaseMotion();
    }

    void Log(string reason)
    {
        if (BattleLog.bEnableSyncLog)
            BattleLog.LogShoot(nUniqueIDByPlayer, GetPos(), GetState(), fCurFrame, reason);
    }
}
