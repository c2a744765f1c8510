namespace Orvel;

/// <summary>An icon with a ring that empties until the effect of a summon is over.</summary>
public sealed class UIBattleSummonEffectBtn : Component
{
    public Image? imIcon;
    public Image? imProg;

    [NotData]
    public float fTotalTime;

    [NotData]
    public float fRemainTime;

    /// <summary>If set, the ring shows the time of this ustate instead of <see cref="fRemainTime"/>.</summary>
    [NotData]
    public Ustate? _ustate_cached;

    public void ShowUstate(ItemTriggerConf.ItemTriggerBaseConf? trbase, int us)
    {
        ShowIcon(trbase);
        _ustate_cached = HudParts.Hero?.mUstateMgr?.Find(us);
    }

    public void ShowTime(ItemTriggerConf.ItemTriggerBaseConf? trbase, float fTime)
    {
        ShowIcon(trbase);
        _ustate_cached = null;
        fTotalTime = fRemainTime = fTime;
    }

    void ShowIcon(ItemTriggerConf.ItemTriggerBaseConf? trbase)
    {
        if (trbase != null)
            UIUtils.SetAtlasAndSprite(imIcon, "Battle/" + trbase.icon);
    }

    public void ShowProg(float fill) => imProg.Fill(fill);

    protected override void OnStep()
    {
        if (_ustate_cached is { } us)
        {
            ShowProg(HudParts.Part(us.TimeRemain, us.mStartParam.fDuration));
            if (us.IsEnded())
                Node.Active = false;
            return;
        }
        fRemainTime -= Battle.Cur?.mModeTiming.VisualDeltaTime ?? 0;
        ShowProg(HudParts.Part(fRemainTime, fTotalTime));
        if (fRemainTime <= 0)
            Node.Active = false;
    }
}
