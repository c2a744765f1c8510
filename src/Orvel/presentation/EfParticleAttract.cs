namespace Orvel;

/// <summary>Draws the particles beside it to a point, where they vanish.</summary>
public partial class EfParticleAttract : Component
{
    public Node? trAttract;
    public float fAttractSpeed, fAttractForce = 0.01f, fRadiusDestroy = 1;
}
