namespace Orvel;

public partial class PlayerBattleUsableItem : SkillItem
{
    public BattleUsableItemConfig? buitconf;
    public int stack;
}
