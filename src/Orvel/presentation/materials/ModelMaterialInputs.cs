namespace Orvel;

/// <summary>The inputs that compete for the look of one model.</summary>
public abstract class ModelMaterialInputs
{
    const int Never = -999;

    /// <summary>Each input once, in the order of registration; also those that are not enabled.</summary>
    public readonly List<IPlayerMaterialInput> lstInput = [];

    public void RegInput(IPlayerMaterialInput inp)
    {
        if (!lstInput.Contains(inp))
            lstInput.Add(inp);
    }

    public void Reset() => lstInput.Clear();

    public abstract void DoUpdate(float ftime);

    /// <summary>
    /// The enabled input with the highest priority; ties go to the one registered first. Null when none is enabled.
    /// </summary>
    public IPlayerMaterialInput? GetTopMostInput()
    {
        IPlayerMaterialInput? best = null;
        int priority = Never;
        for (int i = 0; i < lstInput.Count; i++)
        {
            if (!lstInput[i].Enabled() || lstInput[i].Priority() <= priority)
                continue;

            best = lstInput[i];
            priority = best.Priority();
        }
        return best;
    }
}
