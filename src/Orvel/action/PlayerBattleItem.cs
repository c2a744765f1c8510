/*
 * Holds the plain data of one battle item, found by idx.
 */
namespace Orvel;

public partial class PlayerBattleItem
{
    public int idx;
    public BattleItemConfig? conf;
    public int stack;
    public int gaintimes;
    public int nStartSceneSerial;
    public int nLastTriggeredSceneSerial;
}
