namespace Orvel;

/// <summary>Whirls the particles of its node around a point and pulls them in.</summary>
public sealed class EfParticleWhirl : EfParticleSteered
{
    public Node? trCenter;
    public float fWhirlForce = 0.01f;
    public float fAttrForce = 0.01f;
    public bool bWhirlDir;

    protected override Node? Goal => trCenter;
    protected override bool WorksInCustomSpace => false;

    protected override bool Steer(ref Particle particle, Vector3 way, float delta)
    {
        var around = bWhirlDir ? new Vector3(way.Z, way.Y, -way.X) : new Vector3(-way.Z, way.Y, way.X);
        particle.Velocity += around * (fWhirlForce * delta) + way * (fAttrForce * delta);
        return true;
    }
}
