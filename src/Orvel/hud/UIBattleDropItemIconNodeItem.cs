/*
 * Moves and fades one icon along its owner's curves. DoStart binds the owner and resets the time,
 * then DoUpdate advances it until bIsEnded tells the panel to hide the icon for reuse.
 */
namespace Orvel;

/// <summary>The icon of a drop on its way up.</summary>
public sealed class UIBattleDropItemIconNodeItem : UIListItem
{
    public Image? picIcon;

    [NotData]
    public UIBattleDropItemIconPanel? mOwner;

    [NotData]
    public bool bIsEnded;

    [NotData]
    public float fTimeEllaps;

    public void DoStart(UIBattleDropItemIconPanel owner, int idx, int num)
    {
        mOwner = owner;
        bIsEnded = false;
        fTimeEllaps = 0;
        UIUtils.SetSpriteOrNone(picIcon, ItemBaseConf.Instance.Find(idx)?.Icon);
        Place(0);
    }

    public void DoUpdate(float time)
    {
        if (mOwner == null)
            return;

        fTimeEllaps += time;
        // A span of 0 ends here at once, so the division below is not reached with it.
        bIsEnded = fTimeEllaps >= mOwner.fItemStayTimeSpan;
        if (!bIsEnded)
            Place(fTimeEllaps / mOwner.fItemStayTimeSpan);
    }

    void Place(float t)
    {
        Node.LocalPosition = new(0, mOwner!.cvItemStayY.At(t), 0);
        picIcon.Tint(Color.White with { A = mOwner.cvItemStayAlpha.At(t) });
    }
}
