namespace Orvel;

public partial class BattleItemUstateAddConf
{
    public int idx;
    public float dur;
    public float str;
}
