namespace Orvel;

/// <summary>Draws the particles beside it to a point, where they vanish.</summary>
public sealed class EfParticleAttract : EfParticleSteered
{
    public Node? trAttract;

    /// <summary>With a speed particles fly straight to the point; else the force pulls them, the harder the farther they are.</summary>
    public float fAttractSpeed;
    public float fAttractForce = 0.01f;
    public float fRadiusDestroy = 1;

    protected override Node? Goal => trAttract;

    protected override bool Steer(ref Particle particle, Vector3 way, float delta)
    {
        if (fAttractSpeed == 0)
        {
            if (way.LengthSquared() < fRadiusDestroy * fRadiusDestroy)
                return false;

            particle.Velocity += way * (fAttractForce * delta);
            return true;
        }
        if (way.Length() + fAttractSpeed * delta < fRadiusDestroy)
            return false;

        particle.Velocity = Num.Unit(way) * fAttractSpeed;
        return true;
    }
}
