namespace Orvel;

/// <summary>Lets the icons of gained drops rise over the hero, one after the other.</summary>
public sealed class UIBattleDropItemIconPanel : Component
{
    /// <summary>The most icons at a time. More could not be told apart.</summary>
    const int MostIcons = 30;

    public UIList? uilstItem;

    /// <summary>Seconds that one icon rises.</summary>
    public float fItemStayTimeSpan = 2;

    /// <summary>Seconds from one icon to the next.</summary>
    public float fItemSpawnInterval = 0.8f;

    /// <summary>An icon's opacity, by the fraction of its time that has passed.</summary>
    public Curve cvItemStayAlpha = new(new CurveKey(0, 1), new(1, 0));

    /// <summary>An icon's height, by the fraction of its time that has passed.</summary>
    public Curve cvItemStayY = new(new CurveKey(0, 0), new(1, 100));

    [NotData]
    public int nMaxNodeCount = 2;

    [NotData]
    public float fLastSpawnEllaps = 999;

    [NotData]
    public PlayerObj? mPlayer;

    /// <summary>The items whose icons wait for their turn.</summary>
    [NotData]
    public readonly Queue<int> lstCachedGain = new();

    protected override void OnFirstStep()
    {
        float atOnce = fItemSpawnInterval > 0 ? MathF.Ceiling(fItemStayTimeSpan / fItemSpawnInterval) : 1;
        nMaxNodeCount = (int)MathF.Min(atOnce, MostIcons);
        uilstItem.Rows(nMaxNodeCount);
        for (int i = 0; i < nMaxNodeCount; i++)
            At(i).Show(false);
    }

    UIBattleDropItemIconNodeItem? At(int i) =>
        uilstItem.IsAlive() ? uilstItem.At(i) as UIBattleDropItemIconNodeItem : null;

    /// <summary>Queues the item's icon; the count and the position have no effect.</summary>
    public void SpawnItem(int idx, int num, Vector3 vPos) => lstCachedGain.Enqueue(idx);

    protected override void OnStep()
    {
        SpawnNext();
        bool any = false;
        for (int i = 0; i < nMaxNodeCount; i++)
        {
            if (At(i) is not { Node.Active: true } icon)
                continue;

            any = true;
            icon.DoUpdate(Clock.Delta);
            if (icon.bIsEnded)
                icon.Node.Active = false;
        }
        if (!any)
            return;

        if (!mPlayer.IsAlive() || !mPlayer.IsSelf())
            mPlayer = HudParts.Hero;
        if (mPlayer.IsAlive())
            Node.StandOver(mPlayer.GetBeHitPos());
    }

    void SpawnNext()
    {
        fLastSpawnEllaps += Clock.Delta;
        if (lstCachedGain.Count == 0 || fLastSpawnEllaps < fItemSpawnInterval)
            return;

        for (int i = 0; i < nMaxNodeCount; i++)
        {
            if (At(i) is not { Node.Active: false } icon)
                continue;

            fLastSpawnEllaps = 0;
            icon.Node.Active = true;
            icon.DoStart(this, lstCachedGain.Dequeue(), 1);
            return;
        }
    }
}
