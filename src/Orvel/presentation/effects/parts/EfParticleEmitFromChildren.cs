namespace Orvel;

/// <summary>Spreads the particles of its node along a line whose ends may move.</summary>
public sealed class EfParticleEmitFromChildren : Component
{
    /// <summary>Factor that turns a 32-bit seed into a fraction.</summary>
    const float PerSeed = 2.3283e-10f;

    public Node? trStart;
    public Node? trEnd;
    Particles? mPS;
    Particle[] arP = [];

    protected override void OnCreated()
    {
        mPS = Node.Get<Particles>();
        if (mPS != null)
            arP = new Particle[mPS.MaxCount];
    }

    protected override void OnLateStep()
    {
        if (!mPS.IsAlive() || arP.Length == 0 || !trStart.IsAlive() || !trEnd.IsAlive())
            return;

        Vector3 from = trStart.Position;
        Vector3 way = trEnd.Position - from;
        int count = mPS.Read(arP);
        for (int i = 0; i < count; i++)
            arP[i].Position = from + way * (arP[i].Seed * PerSeed);
        mPS.Write(arP, count);
    }
}
