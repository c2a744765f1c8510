namespace Orvel;

public partial class ShootHitHistory
{
}
