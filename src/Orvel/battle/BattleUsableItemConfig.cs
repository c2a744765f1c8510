namespace Orvel;

public partial class BattleUsableItemConfig
{
}
