namespace Orvel;

public partial class AttrCombatConf : Singleton<AttrCombatConf>
{
    public int lvl;
    public int type;
    public int weight;
}
