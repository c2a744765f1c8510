/*
 * Shows a battle item, either with its stack count or from its configuration alone. ShowBattleItem
 * goes through ShowBattleItemConf, which blanks the card when the configuration is null.
 */
namespace Orvel;

/// <summary>The card of a battle item.</summary>
public sealed class UIBattleItem : UIBattleCard
{
    /// <summary>The item's number of stacks.</summary>
    public UITextLocalize? txtNum;
    public string sNumFormat = "Lv.{0}";

    [NotData]
    public PlayerBattleItem? mBItem;

    [NotData]
    public BattleItemConfig? mConf;

    public void ShowBattleItem(PlayerBattleItem? bitem)
    {
        ShowBattleItemConf(bitem?.conf);
        // Must follow the call above, which clears both mBItem and the stack text; in the other
        // order the item would be lost.
        mBItem = bitem;
        if (bitem != null)
            txtNum.Write(sNumFormat.With(bitem.stack));
    }

    public void ShowBattleItemConf(BattleItemConfig? bconf)
    {
        mBItem = null;
        txtNum.Write("");
        mConf = bconf;
        if (bconf == null)
        {
            ShowNull();
            return;
        }
        ShowAll(bconf.name, bconf.desc, bconf.cateicon, bconf.quality);
        UIUtils.SetSpriteOrNone(imIcon, bconf.icon);
        UIUtils.SetTexture(rimIcon, bconf.icon);
    }

    public override void ShowNull()
    {
        base.ShowNull();
        txtNum.Write("");
    }
}
