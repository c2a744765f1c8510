namespace Orvel;

/// <summary>Pulls the particles of its node to a point, where they vanish.</summary>
public sealed class EfParticleAttract : EfParticleSteered
{
    public Node? trAttract;

    /// <summary>
    /// Metres a second at which particles fly straight to the point; if 0, <see cref="fAttractForce"/> pulls them.
    /// </summary>
    public float fAttractSpeed;

    /// <summary>Acceleration towards the point, for each metre of distance.</summary>
    public float fAttractForce = 0.01f;

    /// <summary>Metres from the point within which particles vanish.</summary>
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
