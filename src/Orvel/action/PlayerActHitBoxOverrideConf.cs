namespace Orvel;

public partial class PlayerActHitBoxOverrideConf
{
}
