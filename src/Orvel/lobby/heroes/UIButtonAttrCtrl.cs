namespace Orvel;

/// <summary>A badge on an item button: the level of one attribute of the item.</summary>
[Record]
public sealed class UIButtonAttrCtrl
{
    public int nAttrType;

    /// <summary>The badge. Its node carries the label or the list of stars, if the mode shows one.</summary>
    public UiRect? rect;
    public eShowAttrMode mMode;
    public string sLevelPrefix = "";

    [NotData]
    public float nPicOriWidth;

    [NotData]
    public UIItemButton? mOwner;

    public void OnAwake(UIItemButton owner)
    {
        mOwner = owner;
        if (rect.IsAlive())
            nPicOriWidth = rect.Rect.Width;
    }

    public void HideAttr() => rect.Show(false);

    public void ShowAttr()
    {
        if (mOwner?.mItem is not { } item)
        {
            HideAttr();
            return;
        }
        int level = item.FindAttrByType(nAttrType)?.lvl ?? 0;
        switch (mMode)
        {
            case eShowAttrMode.eNumber:
                ShowText(sLevelPrefix + level);
                break;
            case eShowAttrMode.eNumberZeroHide:
                ShowText(level > 0 ? sLevelPrefix + level : "");
                break;
            case eShowAttrMode.eNumberMinus1:
                ShowText(level >= 2 ? sLevelPrefix + (level - 1) : "");
                break;
            case eShowAttrMode.eStar or eShowAttrMode.eStarList:
                rect.Show(true);
                rect?.Node.Get<UIList>().Rows(level);
                break;
            case eShowAttrMode.eHideBEZero:
                rect.Show(level > 0);
                break;
            case eShowAttrMode.eNumberZeroHideObject:
                ShowText(level > 0 ? sLevelPrefix + level : "");
                rect.Show(level > 0);
                break;
            case eShowAttrMode.eNumberZeroHideAndAddZero:
                ShowText(InTens(level));
                rect.Show(level > 0);
                break;
        }
    }

    /// <summary>
    /// The text for a level. With the prefix "+", the levels 1, 2 and 3 are written as "+1", "+10" and "+20". Without a
    /// prefix, they are written as "1", "1" and "2".
    /// </summary>
    string InTens(int level)
    {
        if (level < 2)
            return sLevelPrefix + "1";

        return sLevelPrefix == "" ? $"{level - 1}" : $"{sLevelPrefix}{level - 1}0";
    }

    void ShowText(string text)
    {
        if (!rect.IsAlive() || rect.Node.Get<UITextLocalize>() is not { } label)
            return;

        rect.Show(true);
        label.Text = text;
    }
}
