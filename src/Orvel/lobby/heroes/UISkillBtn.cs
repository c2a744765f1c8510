/*
 * Writes a skill's icon, name, type and descriptions into whichever widgets are set. ShowItem has
 * three outcomes: null goes to the empty display, a skill without skdetail_base only moves csHave,
 * and any other skill gets its icon and texts.
 */
namespace Orvel;

/// <summary>A skill with its descriptions.</summary>
public sealed class UISkillBtn : TranslatedWidget
{
    /// <summary>The button whose icon shows the skill.</summary>
    public UIItemButton? btnItem;
    public UITextLocalize? ltxtSkillName;
    public UITextLocalize? ltxtSkillDesc;
    public UITextLocalize? ltxtSkillDescShort;

    /// <summary>The colour of the long description, except where that has colour tags of its own.</summary>
    public Color clDescPlainTextColor = new(79 / 255f, 65 / 255f, 62 / 255f, 1);
    public UITextLocalize? ltxtSkillTypeName;
    public UITextLocalize? ltxtSkillLvl;
    public string sSkillLvlFormat = "Lv.{0}";

    /// <summary>0 without a skill.</summary>
    public UIChildrenSwitcher? csHave;
    public Image? imEquipped;

    public void ShowItem(SkillItem? skit)
    {
        csHave.Switch(skit != null ? 1 : 0);
        if (skit == null)
        {
            if (btnItem.IsAlive())
                btnItem.ShowNullItem();
            ltxtSkillName.Write("");
            ltxtSkillDesc.Write("");
            ltxtSkillLvl.Write("");
            ltxtSkillTypeName.Write("");
            return;
        }
        if (skit.skdetail_base is not { } conf)
            return;

        // Writes to the button's icon directly, so the button's own mItem stays as it was.
        // ShowNullItem hides that icon, which is why it has to be shown again here.
        if (btnItem?.imIcon is { } icon)
        {
            icon.Show(true);
            UIUtils.SetSpriteOrNone(icon, skit.skdetail?.icon);
        }
        ltxtSkillTypeName.Write(PlayerDef.SkillTypeToName(conf.skilltype));
        ltxtSkillName.Write(conf.name);
        // The icon comes from skdetail, but the name, type and short text come from skdetail_base;
        // only this text is built by the skill itself, with its damage filled in.
        ltxtSkillDesc.Write(UIUtils.AddTextColor(skit.GetDescWithDamage(), clDescPlainTextColor));
        ltxtSkillDescShort.Write(conf.desc_short);
    }

    protected override string[] Formats
    {
        // Getter and setter must keep the same order: index 0 is the level format.
        get => [sSkillLvlFormat];
        set => sSkillLvlFormat = value[0];
    }
}
