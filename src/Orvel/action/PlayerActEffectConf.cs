namespace Orvel;

public partial class PlayerActEffectConf
{
}
