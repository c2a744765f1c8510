namespace Orvel;

public partial class PlayerSkHitUstateConf
{
}
