namespace Orvel;

public partial class PlayerActAttackBoxConf
{
}
