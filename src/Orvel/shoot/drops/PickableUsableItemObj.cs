namespace Orvel;

/// <summary>A usable item that lies in a stage until the player's hero comes by and has room for it.</summary>
public sealed class PickableUsableItemObj : GameSceneEntity
{
    const float PICK_DIST = 1;
    const float CheckInterval = 0.1f;
    const float TipInterval = 1;

    static readonly FunctionParamSet pickEffect = new("Offset=0,0.8,0");

    EfObj? effObj;
    PickableUsableItemObjMotion? mMotion;
    public PlayerBattleUsableItem? mItem;

    /// <summary>Whether the item has been picked up.</summary>
    public bool bWaitDestroy { get; private set; }

    /// <summary>Seconds since it was placed.</summary>
    public float fTime { get; private set; }
    float fLastCheckEllaps;
    float fTipTime;

    public void Init(int nItemIdx, int nCount, Vector3 pos)
    {
        SetPos(pos);
        mItem = new(nItemIdx, nCount);
        bWaitDestroy = false;
        fTime = 0;
        _SpawnEffect(mItem.buitconf?.model);
    }

    void _SpawnEffect(string? model)
    {
        _ReleaseEffect();
        if (string.IsNullOrEmpty(model) || BattlePubEffectContainer.Lend(model, Node) is not { } effect)
            return;

        effect.vOriScale = Vector3.One;
        effect.SetScale(1);
        effect.EffectStart();
        effObj = effect;
    }

    void _ReleaseEffect()
    {
        BattlePubEffectContainer.TakeBack(effObj);
        effObj = null;
    }

    public override void ReleaseEntity()
    {
        base.ReleaseEntity();
        _ReleaseEffect();
    }

    public void DoUpdate(float dt)
    {
        if (bWaitDestroy)
            return;

        fTime += dt;
        if (fTime > ClientSettings.fPickableUsableItemPickTimeStart)
            fLastCheckEllaps += dt;
        if (fLastCheckEllaps > CheckInterval)
        {
            fLastCheckEllaps = 0;
            _CkeckPick();
        }
        if (effObj.IsAlive())
            effObj.EffectUpdateManual(dt, 1);
        if (mMotion == null || bWaitDestroy)
            return;

        mMotion.DoUpdate(dt);
        if (mMotion.bFinished)
            _PickSucc(Self);
    }

    PlayerObj? Self => Battle?.GetSelfPlayer() is { } pl && pl.IsAlive() ? pl : null;

    void _CkeckPick()
    {
        if (Self is not { } pl || mItem?.buitconf is not { } conf)
            return;
        if (Vector3.DistanceSquared(pl.GetPos(), GetPos()) >= PICK_DIST * PICK_DIST)
            return;

        fTipTime += CheckInterval;
        if ((Battle.BattleUsableItemMgr?.GetItemNum(conf.idx) ?? 0) < conf.maxstorage)
            _PickSucc(pl);
        else if (fTipTime > TipInterval)
        {
            fTipTime = 0;
            Battle.UI?.UstateTextFly("<color=#08AE0D>拾取已满</color>", "", pl.GetPos());
        }
    }

    /// <summary>Only heroes pick things up.</summary>
    void _PickSucc(PlayerObj? pl)
    {
        if (pl is not PlayerMajorObj)
            return;

        bWaitDestroy = true;
        if (mItem?.buitconf is { } conf)
        {
            GameAudioMgr.Instance.TriggerSimple("GoldPick");
            Battle.BattleUsableItemMgr?.PickItemSucc(pl, conf, mItem.stack);
            pl.StartActEffectWParams("common/Common_GetItem", pickEffect);
        }
        Node.Active = false;
    }

    /// <summary>
    /// For scripts: the item flies to that character. Then the player's hero picks it up, even if there is no room for
    /// it.
    /// </summary>
    public void AttractToPlayerSelf(PlayerObj pl) => mMotion = new(this, pl);

    /// <summary>Makes the item lie still.</summary>
    public void StopAnimation()
    {
        if (Node.Below<ClipPlayer>(true) is { } player)
            player.Active = false;
    }
}
