namespace Vorn;

/// <summary>A load that ends in a later frame.</summary>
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
