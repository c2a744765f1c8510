namespace Vorn;

/// <summary>The state of a load that may take several frames, and its result.</summary>
public sealed class LoadHandle
{
    public bool IsDone { get; private set; }

    /// <summary>Null while it runs, and when there is no such asset.</summary>
    public EngineObject? Result { get; private set; }

    internal void Finish(EngineObject? result)
    {
        Result = result;
        IsDone = true;
    }
}
