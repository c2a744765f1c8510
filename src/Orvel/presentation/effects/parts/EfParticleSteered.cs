namespace Orvel;

/// <summary>Base of components that steer the particles of their node towards or around a point.</summary>
public abstract class EfParticleSteered : Component
{
    Particle[] arPt = [];
    Particles? ps;
    float fLastTime;

    protected abstract Node? Goal { get; }
    protected virtual bool WorksInCustomSpace => true;

    protected override void OnCreated() => ps = Node.Get<Particles>();

    protected override void OnRenewed() => fLastTime = 0;

    protected override void OnStep()
    {
        if (!ps.IsAlive() || Goal is not { } goal || !goal.IsAlive())
            return;

        if (arPt.Length < ps.MaxCount)
            arPt = new Particle[ps.MaxCount];
        float delta = ps.Time - fLastTime;
        fLastTime = ps.Time;
        if (delta <= 0 || (ps.Space == ParticleSpace.Custom && !WorksInCustomSpace))
            return;

        var to = ps.Space == ParticleSpace.Local ? Node.PointToLocal(goal.Position) : goal.Position;
        int kept = 0;
        int count = ps.Read(arPt);
        for (int i = 0; i < count; i++)
            if (Steer(ref arPt[i], to - arPt[i].Position, delta))
                arPt[kept++] = arPt[i];
        ps.Write(arPt, kept);
    }

    /// <summary>
    /// Changes the speed of one particle; <paramref name="way"/> leads from the particle to <see cref="Goal"/>, except
    /// in a custom space, where the particle's position is local and the goal's is not. Returning false removes the
    /// particle.
    /// </summary>
    protected abstract bool Steer(ref Particle particle, Vector3 way, float delta);
}
