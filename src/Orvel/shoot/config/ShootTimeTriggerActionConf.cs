namespace Orvel;

/// <summary>What a projectile does at a frame of its state.</summary>
public sealed class ShootTimeTriggerActionConf
{
    public float frame;
    public required ShootActionClust ActionClust;
}
