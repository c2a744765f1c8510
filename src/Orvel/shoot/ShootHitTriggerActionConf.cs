namespace Orvel;

public partial class ShootHitTriggerActionConf
{
}
