/*
 * Carries one drop from its throw to its collection. ItemDropMgr sets the parameters and position
 * before it calls DoStart, which sets the first speed; DoUpdate then performs one step of the
 * current state per call. A drop goes from drop straight to collect_fly, and enters ground only
 * through _HitGround. Reaching the hero ends in _CollectSucc, which switches the component off,
 * and the manager's recycling relies on that.
 */
namespace Orvel;

/// <summary>
/// Something that an enemy has dropped: it flies up, falls and goes to the player's hero. It is only for show; who
/// gains what is not decided here.
/// </summary>
public class ItemDropObj : Component
{
    public enum Status
    {
        drop,
        drop_roll,
        ground,
        collect_fly,
    }

    const float DampingStep = 0.03f;

    [NotData]
    public ItemDropRoot? mRoot;
    public ItemDropConf? mSpParam;
    public ClipPlayer? anmModel;

    [NotData]
    public int nItemIdx;

    [NotData]
    public int nItemNum;
    public string sUISpawnObjPath = "";
    public Status eStatus { get; private set; }

    /// <summary>Seconds since the current state began.</summary>
    public float fStateEllaps { get; private set; }
    /// <summary>
    /// The height at which the fall ends: the living hero's y when the drop was made, or 0 without
    /// one.
    /// </summary>
    float fGroundHeight;

    public Vector3 vSpeed { get; private set; }

    /// <summary>
    /// Matters only in the state drop, and only after DoStart, which overwrites the speed.
    /// </summary>
    public void AddSpeed(Vector3 v) => vSpeed += v;

    protected override void OnRenewed() => nItemNum = 0;

    public virtual void DoStart(float nFace, float fGroundHeight)
    {
        Active = true;
        _ChangeSt(Status.drop);
        this.fGroundHeight = fGroundHeight;
        if (mSpParam is not { } conf)
            return;

        float ahead = conf.vSpawnSpeed.Z + Spread(conf.vSpawnSpeedRand.Z);
        float up = conf.vSpawnSpeed.Y + Spread(conf.vSpawnSpeedRand.Y);
        vSpeed = PlayerDef.Face2Dir(nFace) * ahead + new Vector3(0, up, 0);
        Play("drop");
        if (conf.sSpawnAudio != "")
            GameAudioMgr.Instance.TriggerSimple(conf.sSpawnAudio);
    }

    /// <summary>
    /// With Rng.Value between 0 and 1, the result lies between -most and most.
    /// </summary>
    static float Spread(float most) => (Rng.Value - 0.5f) * 2 * most;

    void Play(string clip)
    {
        if (anmModel == null)
            anmModel = Node.Below<ClipPlayer>();
        if (anmModel.IsAlive())
            anmModel.Play(clip);
    }

    public void DoUpdate(float dt)
    {
        fStateEllaps += dt;
        if (mSpParam is not { } conf)
            return;

        if (eStatus == Status.drop)
            _Drop(conf, dt);
        else if (eStatus == Status.ground)
            _WaitOnGround();
        else if (eStatus == Status.collect_fly)
            _FlyToCollector(conf, dt);
    }

    void _Drop(ItemDropConf conf, float dt)
    {
        var to = Node.Position + vSpeed * dt;
        // Scales the loss to the frame time: a damping of 0.1 and a dt of 0.06 keep 0.9^2 = 0.81
        // of the speed. The lower bound of 0 prevents NaN from a fractional power of a negative
        // number.
        float kept = MathF.Pow(MathF.Max(1 - conf.fFlyDamping, 0), dt / DampingStep);
        // Gravity is added, so only a negative value pulls down.
        vSpeed = vSpeed * kept + new Vector3(0, conf.fGravity * dt, 0);
        // The step that would reach the ground is not taken; collecting starts from the last
        // position above it.
        if (to.Y <= fGroundHeight)
            _ChangeSt(Status.collect_fly);
        else
            Node.Position = to;
    }

    void _WaitOnGround()
    {
        bool late = fStateEllaps > ClientSettings.fItemAutoCollectEllapse;
        float reach = ClientSettings.fItemCollectDist;
        bool isNear = Collector is { } pl && Vector3.DistanceSquared(pl.GetPos(), Node.Position) < reach * reach;
        if (!late && !isNear)
            return;

        Battle.Cur?.SpawnPubEffect("itemdrop/Drop_huodexiaoshi_fx", Node.Position, 0);
        if (late)
            _ChangeSt(Status.collect_fly);
        else
            _CollectSucc();
    }

    void _FlyToCollector(ItemDropConf conf, float dt)
    {
        // Without a living hero, the drop hovers where it is.
        if (Collector is not { } pl)
            return;

        var to = pl.GetBeHitPos();
        float step = conf.fCollectFlySpeed * dt;
        // Collecting within one step's reach prevents overshooting: at speed 10 and dt 0.02, that
        // is 0.2.
        if (Vector3.Distance(to, Node.Position) <= step)
            _CollectSucc();
        else
            Node.Position = Num.Toward(Node.Position, to, step);
    }

    static PlayerObj? Collector => Battle.Cur?.GetSelfPlayer() is { } pl && pl.IsAlive() ? pl : null;

    public virtual void ForceCollect() => _CollectSucc();

    /// <summary>Collects the drop. It becomes inactive, so that the manager can use it again.</summary>
    void _CollectSucc()
    {
        // Precedes the checks, so that a drop with an unknown item ends too, but silently.
        Active = false;
        if (mSpParam is not { } conf || ItemBaseConf.Instance.Find(nItemIdx) == null)
            return;

        if (conf.sCollectAudio != "")
            GameAudioMgr.Instance.TriggerSimple(conf.sCollectAudio);
        if (conf.sCollectEff != "")
            Battle.Cur?.SpawnPubEffect(conf.sCollectEff, Node.Position, 0);
    }

    /// <summary>Lets the drop lie until the hero comes or its time is up. Nothing in the client calls this.</summary>
    public void _HitGround()
    {
        _ChangeSt(Status.ground);
        Play("rot");
    }

    void _ChangeSt(Status st)
    {
        eStatus = st;
        fStateEllaps = 0;
    }
}
