namespace Orvel;

/// <summary>
/// The ordinary camera of a battle. It looks at a point just ahead of the hero, from a set distance and angle, and
/// follows it smoothly.
/// </summary>
public class BattleMainCamCtrl : Component
{
    public const float VIEW_MARGIN = 0.4f;
    public const float DEFAULT_REF_DIST = 32;
    public const float DEFAULT_REF_YAW = -2.69f;
    public const float DEFAULT_REF_PITCH = 23.2f;
    const float DampStep = 0.02f;

    /// <summary>
    /// Only checked for null: without a camera here, <see cref="BattleScene.SetCameraRef"/> does nothing.
    /// </summary>
    public Camera? m_CamForInit;

    /// <summary>Has no effect; scenes may set it.</summary>
    public float fCamPushSpeedMul = 1;

    /// <summary>The fraction of the remaining distance that the camera covers in a step of 0.02 s.</summary>
    public float fMoveDamp = 0.5f;

    /// <summary>Metres ahead of the hero at which the camera looks.</summary>
    public float fPlayerCamOffset = 1;

    /// <summary>The offset of the camera from the point that it looks at.</summary>
    [NotData]
    public Vector3 vRefDeltaPos;
    public readonly LinearFloat lfDist = new();
    public readonly LinearFloat lfPitch = new();
    public readonly LinearFloatAngle lfYaw = new();

    public float m_fCamXHalfSize { get; set; }

    /// <summary>The point that the camera looked at last.</summary>
    public Vector3 vTargetPosCached { get; set; }

    Quaternion Turn => Num.Euler(lfPitch.fCur, lfYaw.fCur, 0);

    protected override void OnCreated() => ResetView();

    /// <summary>Sets the view with which every stage begins.</summary>
    internal void ResetView()
    {
        lfDist.StartFresh(DEFAULT_REF_DIST);
        lfPitch.StartFresh(DEFAULT_REF_PITCH);
        lfYaw.StartFresh(DEFAULT_REF_YAW);
        _CalcRefDeltaPos();
    }

    void _CalcRefDeltaPos() => vRefDeltaPos = Vector3.Transform(new(0, 0, -lfDist.fCur), Turn);

    /// <summary>
    /// Finds the point to look at: the current <see cref="CamTarget"/>, else a point ahead of the hero. False when
    /// there is neither.
    /// </summary>
    public virtual bool GetLookAtPos(Vector3 vPosOld, out Vector3 pos)
    {
        pos = default;
        if (CamPlaceMgr.Instance.mCurTarg is { } target && target.IsAlive())
        {
            pos = target.Node.Position;
            return true;
        }
        if (Battle.Cur?.GetSelfPlayer() is not { } hero || !hero.IsAlive())
            return false;

        pos = hero.GetVisualRoot().Position + hero.GetFaceVector() * fPlayerCamOffset;
        if (hero.mModel.IsAlive())
            pos.Y += hero.mModel.fHeight * 0.5f;
        if (hero.mStateMgr?.mCurState?.mTimeLine.GetSubActConf() is { bLockCameraY: true })
            pos.Y = vPosOld.Y;
        return true;
    }

    public void DoLateUpdate()
    {
        if (!GetLookAtPos(vTargetPosCached, out var lookAt))
            return;

        float dt = Clock.Delta;
        bool moved = lfDist.DoUpdate(dt);
        moved |= lfPitch.DoUpdate(dt);
        moved |= lfYaw.DoUpdate(dt);
        if (moved)
            _CalcRefDeltaPos();
        vTargetPosCached = lookAt;

        // Slow motion slows the camera too, and after a long frame it does not leap.
        if (Battle.Cur is { } battle)
            dt = MathF.Min(battle.mModeTiming.VisualDeltaTime, ClientSettings.fBattleLogicUpdateMaxInterval);
        var at = Node.Position;
        var wanted = lookAt + vRefDeltaPos;
        for (; dt > DampStep; dt -= DampStep)
            at = Num.Lerp(at, wanted, fMoveDamp);
        Node.Position = Num.Lerp(at, wanted, dt / DampStep * fMoveDamp);
        Node.Rotation = Turn;
    }

    /// <summary>Puts the camera in its position at once, instead of moving it there.</summary>
    public void TeleportToPlayer(PlayerObj? pl)
    {
        if (!pl.IsAlive())
            return;

        if (!GetLookAtPos(pl.GetPos(), out var lookAt))
            lookAt = pl.GetPos();
        vTargetPosCached = lookAt;
        Node.Position = lookAt + vRefDeltaPos;
        DoLateUpdate();
    }

    /// <summary>
    /// Sets the camera's offset and angles. A later change of distance, pitch or yaw replaces the offset.
    /// </summary>
    public void ChangeRefPos(Vector3 vPos, Vector3 vEular)
    {
        vRefDeltaPos = vPos;
        Node.LocalEuler = vEular;
        lfPitch.StartFresh(vEular.X);
        lfYaw.StartFresh(vEular.Y);
    }

    // Hooks for a change of the scene or its sections; this camera needs none of them.
    public void RecalculateParams(GameScene gsc) { }

    public void UpdateSceneBounds(GameScene gsc) { }

    public void OnSectionChange() { }
}
