namespace Orvel;

/// <summary>What a projectile does at its n-th hit in a state.</summary>
public sealed class ShootHitTriggerActionConf
{
    public int nCount;
    public required ShootActionClust ActionClust;
}
