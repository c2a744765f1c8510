namespace Vorn;

/// <summary>The state of a load that may take several frames, and its result.</summary>
public sealed class LoadHandle
{
    public bool IsDone { get; private set; }

    /// <summary>Null while it runs, and if the asset is missing or damaged.</summary>
    public EngineObject? Result { get; private set; }

    internal void Finish(EngineObject? result)
    {
        Result = result;
        IsDone = true;
    }
}
