namespace Orvel;

public partial class PlayerActHitLagConf
{
}
