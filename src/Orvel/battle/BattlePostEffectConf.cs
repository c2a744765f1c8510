namespace Orvel;

public partial class BattlePostEffectConf
{
}
