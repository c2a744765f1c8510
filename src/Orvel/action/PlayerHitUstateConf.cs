namespace Orvel;

public partial class PlayerHitUstateConf
{
}
