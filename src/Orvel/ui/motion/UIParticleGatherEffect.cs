namespace Orvel;

/// <summary>
/// Particle systems in the rows of a list. They are started one by one; then all particles fly to their target
/// together.
/// </summary>
public sealed class UIParticleGatherEffect : Component
{
    /// <summary>Each row carries a particle system.</summary>
    public UIList? lstPs;

    [NotData]
    public List<Particles> lstPsCached = [];

    public void Init(int nCount)
    {
        if (!lstPs.IsAlive())
            return;

        lstPs.Duplicate(nCount);
        lstPsCached.Clear();
        for (int i = 0; i < lstPs.ActiveCount; i++)
        {
            if (lstPs.At(i)!.Node.Below<Particles>(inactive: true) is not { } system)
                continue;

            lstPsCached.Add(system);
            system.Node.Active = false;
            Attract(system, false);
        }
    }

    public void EmitParticle(int nIndex)
    {
        if (nIndex < 0 || nIndex >= lstPsCached.Count)
            return;

        var system = lstPsCached[nIndex];
        system.Node.Active = true;
        system.Simulate(0, children: false, restart: true);
        system.Play(children: false);
        Attract(system, false);
    }

    public void OpenAttract()
    {
        for (int i = 0; i < lstPsCached.Count; i++)
            if (lstPsCached[i].Node.IsLive)
                Attract(lstPsCached[i], true);
    }

    static void Attract(Particles system, bool on)
    {
        if (system.Node.Get<EfParticleAttract>() is { } attractor)
            attractor.Active = on;
    }
}
