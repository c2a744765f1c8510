namespace Orvel;

public partial class PlayerActUIEffectConf
{
}
