namespace Orvel;

/// <summary>Shows an item, and sends events when it is pressed or clicked.</summary>
public partial class UIItemButton : TranslatedWidget, IPointerDown, IPointerUp, IPointerClick
{
    [NotData]
    public Item? mItem;
    public Image? imIcon;
    public RawImage? rimIcon;
    public Image? imIconBG;
    public UITextLocalize? ltxtNameNum;
    public UITextLocalize? ltxtNameNum2;
    public UITextLocalize? ltxtDesc;
    public UIFramedImage? picRank;

    /// <summary>Shows as many rows as the item's quality.</summary>
    public UIList? lstStarBG;

    /// <summary>The format of the first text; "#NAME#" and "#NUM#" stand for name and count.</summary>
    public string sTxtFormat = "#NAME#";

    /// <summary>The format of the second text; "#NAME#" and "#NUM#" stand for name and count.</summary>
    public string sTxtFormat2 = "#NUM#";
    public string sNumberPrefix = "";
    public UIUtils.eUINumberType eNumType;

    /// <summary>The first part of the name of the icon's texture; the item's kind follows.</summary>
    public string m_textureIconPrefix = "";

    /// <summary>A notice mark for scripts to show; an empty button hides it.</summary>
    public Image? imNotif;

    /// <summary>A tag mark for scripts to show; an empty button hides it.</summary>
    public Image? imTag;
    public UIEffectObjSpawn? eff;
    public UIWidgetRepositioner? repositioner;
    public UITextLocalize? ltxtRoleClsLimit;
    public string sRoleClsLimitFormat = "限制{0}使用";
    public List<UIButtonAttrCtrl> lstAttrCtrl = [];

    /// <summary>1 while the item is locked.</summary>
    public UIChildrenSwitcher? lockStateCs;
    public bool bTextColorByRank;
    public eShowNumMode mShowNumMode;

    /// <summary>What a click opens. With eAutoView_None, it sends <see cref="sEvent"/> instead.</summary>
    public eAutoViewType mAutoViewMode;

    /// <summary>Passed on with the item to the screen that shows it.</summary>
    public string sAutoViewParam = "";
    public eIsNeedClickUpdateItemNode mNodeMode;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "InvokeViewItem";
    public string sPressEvent = "";

    /// <summary>Animates the count in the first text.</summary>
    [NotData]
    public EaseOutInt snCurDispNum = new();

    public bool bPressed { get; private set; }

    protected override void OnCreated()
    {
        for (int i = 0; i < lstAttrCtrl.Count; i++)
            lstAttrCtrl[i].OnAwake(this);
    }

    // An inactive node is not notified of the release.
    protected override void OnDisabled() => bPressed = false;

    protected override void OnRemoved() => lstAttrCtrl.Clear();

    public virtual void ShowItem(Item? itm)
    {
        mItem = itm;
        if (itm == null)
        {
            ShowNullItem();
            return;
        }
        snCurDispNum.StartFresh(int.CreateSaturating(itm.num));
        _ShowIcon();
        ltxtDesc.Write(itm.pro?.Brief.Replace('|', '\n'));
        HideEff();
        WriteText(ltxtNameNum, sTxtFormat, itm);
        WriteText(ltxtNameNum2, sTxtFormat2, itm);
        lockStateCs.Switch(itm.src.Status == OBJECT_STATUS_LOCKED ? 1 : 0);
        if (picRank.IsAlive())
            picRank.SetSprite(itm.Quality);
        lstStarBG.Rows(itm.Quality);
        for (int i = 0; i < lstAttrCtrl.Count; i++)
        {
            lstAttrCtrl[i].mOwner ??= this;
            lstAttrCtrl[i].ShowAttr();
        }
        if (ltxtRoleClsLimit.IsAlive())
            ltxtRoleClsLimit.Text = RoleBaseConfig.Instance().FindRoleBaseByClass(itm.pro?.Cls ?? 0) is { } role
                ? sRoleClsLimitFormat.With(role.name)
                : "";
        if (repositioner.IsAlive())
            repositioner.Reposition();
        TellNode();
    }

    public virtual void ShowNullItem()
    {
        mItem = null;
        imIcon.Show(false);
        rimIcon.Show(false);
        imIconBG.Show(false);
        imNotif.Show(false);
        imTag.Show(false);
        HideEff();
        ltxtDesc.Write("");
        ltxtNameNum.Write("");
        ltxtNameNum2.Write("");
        ltxtRoleClsLimit.Write("");
        lockStateCs.Switch(0);
        for (int i = 0; i < lstAttrCtrl.Count; i++)
            lstAttrCtrl[i].HideAttr();
        if (picRank.IsAlive())
            picRank.SetSprite(0);
        lstStarBG.Rows(0);
    }

    public void _ShowIcon()
    {
        if (mItem is not { } item)
            return;

        imIcon.Show(true);
        UIUtils.SetSpriteOrNone(imIcon, item.GetIcon(0));
        rimIcon.Show(true);
        if (rimIcon.IsAlive())
            UIUtils.SetTexture(rimIcon, m_textureIconPrefix + item.idx);
        if (!imIconBG.IsAlive())
            return;

        string background = item.GetIcon(1);
        imIconBG.Show(background != "");
        UIUtils.SetSpriteOrNone(imIconBG, background);
    }

    void WriteText(UITextLocalize? label, string format, Item item)
    {
        if (!label.IsAlive())
            return;

        string count = NameNumString(mShowNumMode, eNumType, item.num);
        label.Text = format.Replace("#NAME#", item.name).Replace("#NUM#", count == "" ? "" : sNumberPrefix + count);
        if (bTextColorByRank)
            label.Color = item.DisplayColor;
    }

    public static string NameNumString(eShowNumMode showmode, UIUtils.eUINumberType numtype, long nNum) =>
        nNum switch
        {
            _ when numtype == UIUtils.eUINumberType.KMB => UIUtils.FormatNumWithKMB(nNum),
            0 when showmode != eShowNumMode.eShowAll => "",
            1 when showmode == eShowNumMode.eBEOneHide => "",
            _ => nNum.ToString(),
        };

    /// <summary>Animates the first text from the present count to this one.</summary>
    public void PlayNumRunning(int nTo) => snCurDispNum.Start(nTo);

    protected override void OnStep()
    {
        if (snCurDispNum.DoUpdate(Clock.Delta))
            ltxtNameNum.Write(UIUtils.FormatNumWithKMB(snCurDispNum.nCur));
    }

    public void ShowEff(string sEff)
    {
        if (!eff.IsAlive())
            return;

        eff.sEffectPath = sEff;
        eff.Show(true);
        eff.PlayEffect();
    }

    public void HideEff() => eff.Show(false);

    /// <summary>Tints the icon so that the material "icon" draws it in grey, or takes the tint away.</summary>
    public void ChangeIconForGray(bool bGray)
    {
        if (imIcon.IsAlive())
            imIcon.Color = bGray ? new(0, 0, 1, 1) : Color.White;
    }
}
