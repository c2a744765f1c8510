/*
 * Spreads EmitCount spawns over EmitDuration, after EmitDelay, by summing frame time in OnStep and
 * calling Emit at most once per step. Enabling restarts the run, and both enabling and disabling
 * destroy the copies made so far.
 */
namespace Orvel;

/// <summary>Spawns copies of small objects around the effect, a few each time it is shown.</summary>
public sealed class EfPrefabEmit : Component
{
    public Node?[] goPrefab = [];
    public int EmitCount = 2;
    public float EmitDuration = 1;
    public float EmitDelay;

    /// <summary>Half the size of the box in which the copies appear.</summary>
    public Vector3 EmitSize;
    public float RotMaxX;
    public float RotMaxY;
    public float RotMaxZ;

    readonly List<Node> lstEmit = [];
    float fEllapsSinceLastEmit;
    int curCount;

    protected override void OnEnabled()
    {
        Clear();
        fEllapsSinceLastEmit = -EmitDelay;
    }

    protected override void OnDisabled() => Clear();

    void Clear()
    {
        foreach (var made in lstEmit)
            Engine.Destroy(made);
        lstEmit.Clear();
        curCount = 0;
    }

    protected override void OnStep()
    {
        if (curCount >= EmitCount)
            return;

        fEllapsSinceLastEmit += Clock.Delta;
        // By default the gap is 1 / 2 = 0.5 s. An EmitDelay of 0.3 starts the timer at -0.3, so
        // the first copy comes just after 0.8 s.
        if (fEllapsSinceLastEmit <= EmitDuration / EmitCount)
            return;

        fEllapsSinceLastEmit = 0;
        // Counted before the spawn, so a failed one uses up a turn too.
        curCount++;
        Emit();
    }

    void Emit()
    {
        if (goPrefab.Length == 0 || Node.Spawn(goPrefab[Rng.Range(0, goPrefab.Length)], Node) is not { } made)
            return;

        made.Active = true;
        made.LocalPosition = Rng.InCube() * EmitSize;
        made.LocalEuler = Rng.InCube() * new Vector3(RotMaxX, RotMaxY, RotMaxZ);
        lstEmit.Add(made);
    }
}
