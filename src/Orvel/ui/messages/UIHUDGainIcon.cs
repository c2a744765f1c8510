namespace Orvel;

/// <summary>Shows gained items as rows of icons, five at a time.</summary>
public sealed class UIHUDGainIcon : Component
{
    const int PerBatch = 5;
    const float PopSeconds = 0.07f;
    const float EndSeconds = 0.1f;

    // The time for which a row stays grows with the number of its icons.
    const float LeastSeconds = 1;
    const float SecondsPerIcon = 0.3f;
    const float MostSeconds = 3;

    public sealed class ItemBatch
    {
        /// <summary>Seconds that the full row stays.</summary>
        public float fTotalTime = 3;
        public readonly List<ItemIdxNumPair> lstItem = [];
    }

    public UIList? uilstIcons;
    public Animator? ant;
    public float fSpaceX = 200;

    [NotData]
    public bool bIsShowing;

    /// <summary>The rows that are still to be shown. The current one is removed only when its time is over.</summary>
    public readonly Queue<ItemBatch> qBatches = new();

    protected override void OnCreated()
    {
        ShowRow(false);
        bIsShowing = false;
    }

    public void ShowGainList(System.Collections.IList? list)
    {
        if (list is not { Count: > 0 })
            return;

        for (int first = 0; first < list.Count; first += PerBatch)
        {
            var batch = new ItemBatch();
            for (int i = first; i < Math.Min(first + PerBatch, list.Count); i++)
                if (list[i] is ItemIdxNumPair item)
                    batch.lstItem.Add(item);
            batch.fTotalTime = Math.Min(LeastSeconds + SecondsPerIcon * batch.lstItem.Count, MostSeconds);
            qBatches.Enqueue(batch);
        }
        if (bIsShowing)
            return;

        StopRoutines();
        Run(crShowBatches());
    }

    // If this becomes inactive in the middle of a row, the next gain shows that row again from the start.
    protected override void OnDisabled()
    {
        ShowRow(false);
        bIsShowing = false;
    }

    IEnumerator<Wait> crShowBatches()
    {
        bIsShowing = true;
        while (qBatches.TryPeek(out var batch))
        {
            ShowRow(true);
            UIUtils.PlayAnimator(ant, "Start", 0);
            Place(batch.lstItem.Count);
            for (int i = 0; i < batch.lstItem.Count; i++)
            {
                if (uilstIcons?.At(i) is not UIHUDGainIconNode icon)
                    continue;

                icon.Node.Active = true;
                icon.ShowItem(batch.lstItem[i].idx, batch.lstItem[i].num);
                UIUtils.PlayAnimator(icon.Node.Get<Animator>(), "Play", 0);
                yield return Wait.Seconds(PopSeconds);
            }
            yield return Wait.Seconds(batch.fTotalTime);
            qBatches.Dequeue();
        }
        bIsShowing = false;
        UIUtils.PlayAnimator(ant, "End", 0);
        yield return Wait.Seconds(EndSeconds);
        ShowRow(false);
    }

    /// <summary>Puts the icons side by side around the middle, still hidden.</summary>
    void Place(int count)
    {
        if (!uilstIcons.IsAlive())
            return;

        uilstIcons.Duplicate(count);
        for (int i = 0; i < count; i++)
        {
            if (uilstIcons.At(i) is not { } icon)
                continue;

            icon.Node.Active = false;
            icon.Node.LocalPosition = new(fSpaceX * (i - (count - 1) * 0.5f), 0, 0);
        }
    }

    void ShowRow(bool on)
    {
        uilstIcons.Show(on);
    }
}
