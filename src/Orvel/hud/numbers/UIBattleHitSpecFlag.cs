namespace Orvel;

/// <summary>Flashes the sign of a special hit. Scripts make it a listener of the user's special hits.</summary>
public sealed class UIBattleHitSpecFlag : Component, PlayerHitSpecFlagMgr.Listener
{
    public Animator? antMain;

    /// <summary>Frame n is the sign of the flag n.</summary>
    public UIFramedImage? picType;

    /// <summary>State 1 if the special hit has an overlap above 1, else state 0.</summary>
    public UIChildrenSwitcher? csOverlap;
    public UITextLocalize? ltxtOverlap;
    public float fDuration = 3;

    [NotData]
    public float fShowTime;

    protected override void OnFirstStep() => Clear();

    public void OnHitSpecFlagTrigger(PlayerObj? pl, int flag, int overlap)
    {
        Active = true;
        antMain.Show(true);
        if (flag is < 1 or >= (int)eHitResultSpecFlag.count)
            return;

        fShowTime = 0;
        if (picType.IsAlive())
            picType.SetSprite(flag);
        csOverlap.Switch(overlap > 1 ? 1 : 0);
        if (ltxtOverlap is { IsLive: true })
            ltxtOverlap.Text = overlap.ToString();
        if (antMain is { IsLive: true })
            antMain.PlayState("Play");
    }

    protected override void OnStep()
    {
        fShowTime += Clock.Delta;
        if (fShowTime >= fDuration)
            Clear();
    }

    void Clear()
    {
        Active = false;
        fShowTime = 99999;
        antMain.Show(false);
    }
}
