namespace Orvel;

/// <summary>Effects that have ended and wait to be used again, found by name.</summary>
public sealed class EffectPool
{
    /// <summary>An effect, with the name that its node had when it came into the pool.</summary>
    public readonly record struct EffAndName(string name, Node go);

    public int CountBudget = 10;
    public readonly List<EffAndName> lstEff = [];

    /// <summary>False when the pool has no room; the caller then destroys the object.</summary>
    public bool Add(Node? go)
    {
        if (!go.IsAlive() || lstEff.Count > CountBudget)
            return false;

        lstEff.Add(new(go.Name, go));
        return true;
    }

    public Node? GrabByName(string name)
    {
        for (int i = 0; i < lstEff.Count; i++)
        {
            if (lstEff[i].name != name)
                continue;

            var go = lstEff[i].go;
            lstEff.RemoveAt(i);
            return go;
        }
        return null;
    }

    /// <summary>Forgets the effects without destroying them.</summary>
    public void Clear() => lstEff.Clear();
}
