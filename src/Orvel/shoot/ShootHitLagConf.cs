namespace Orvel;

public partial class ShootHitLagConf
{
}
