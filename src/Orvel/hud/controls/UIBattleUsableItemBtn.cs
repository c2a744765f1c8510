namespace Orvel;

/// <summary>The button of an item that the hero can use up.</summary>
public sealed class UIBattleUsableItemBtn : UIBattleSkillBtn
{
    /// <summary>How many of the item are left.</summary>
    public UITextLocalize? txtNum;

    public override void RefreshIconStatus()
    {
        base.RefreshIconStatus();
        if (mSkillChain?.NextSkill is not PlayerBattleUsableItem item)
            return;

        SetIcon(item.buitconf?.icon);
        txtNum.Write(item.stack.ToString());
    }
}
