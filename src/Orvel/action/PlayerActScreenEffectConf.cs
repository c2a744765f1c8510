namespace Orvel;

public partial class PlayerActScreenEffectConf
{
}
