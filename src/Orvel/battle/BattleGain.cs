/*
 * Ties one gain to its group entry and item configuration, each null until set.
 */
namespace Orvel;

public partial class BattleGain
{
    public BattleGainGroupConfItem? groupitem;
    public BattleItemConfig? bitem;
    public BattleUsableItemConfig? uitem;
}
