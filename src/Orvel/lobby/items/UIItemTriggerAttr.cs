/*
 * Looks up the configuration of an attribute by an index and the attribute's type, then writes its
 * icon, name, description and level. The index depends on eTAType, so that must be set before an
 * attribute is shown. ShowAttr uses the attribute's own level and ShowAttrWithLevel a given one;
 * both turn to ShowNullAttr when the attribute is null.
 */
namespace Orvel;

/// <summary>What an attribute of an item does in battles, with a description for its level.</summary>
public sealed class UIItemTriggerAttr : TranslatedWidget
{
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtDesc;
    public Image? imIcon;
    public UITextLocalize? ltxtLvl;
    public eTriggerAttrType eTAType;

    /// <summary>1 while there is nothing to show, else 0.</summary>
    public UIChildrenSwitcher? csHave;
    public string sDescPrefix = "";
    public string sDescSurfix = "";
    public string sLvlFormat = "Lv.{0}";

    [NotData]
    public GameAttr? mAttr;

    public void ShowAttr(GameAttr? attr)
    {
        mAttr = attr;
        // For a suit, the attribute's type serves as the index too. An attribute without a
        // configuration is treated like null.
        if (attr == null || Find(attr, eTAType == eTriggerAttrType.suit ? attr.type : IndexOf(attr)) is not { } conf)
            ShowNullAttr();
        else
            Show(conf, attr.lvl);
    }

    /// <summary>Shows the attribute as it would be at another level.</summary>
    public void ShowAttrWithLevel(GameAttr? attr, int nLvl)
    {
        mAttr = attr;
        if (attr == null)
            ShowNullAttr();
        else if (Find(attr, IndexOf(attr)) is { } conf)
            Show(conf, nLvl);
    }

    int IndexOf(GameAttr attr) => eTAType == eTriggerAttrType.main ? attr.idx : attr.GetRandomTriggerAttr(0);

    static ItemTriggerConf.ItemTriggerBaseConf? Find(GameAttr attr, int idx) =>
        ItemTriggerConf.Instance.GetTriggerBaseConf(idx, attr.type);

    void Show(ItemTriggerConf.ItemTriggerBaseConf conf, int level)
    {
        UIUtils.SetAtlasAndSprite(imIcon, "Battle/" + conf.icon);
        ltxtName.Write(conf.name);
        ltxtDesc.Write(sDescPrefix + PlayerItemUtils.ItemTriggerBaseFormatDescWLvl(conf, level) + sDescSurfix);
        ltxtLvl.Write(sLvlFormat.With(level));
        csHave.Switch(0);
    }

    public void ShowNullAttr()
    {
        // Also drops an attribute that ShowAttr has just stored but found no configuration for.
        mAttr = null;
        ltxtName.Write("");
        ltxtDesc.Write("");
        ltxtLvl.Write("");
        csHave.Switch(1);
    }

    protected override string[] Formats
    {
        // The getter and the setter must keep the formats in the same order.
        get => [sLvlFormat];
        set => sLvlFormat = value[0];
    }
}
