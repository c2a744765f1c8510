namespace Orvel;

public partial class PlayerActPostEffectConf
{
}
