namespace Orvel;

public partial class PlayerModelEffectConf
{
}
