namespace Vorn;

/// <summary>Content that many objects share.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>Frees the platform's copy too.</summary>
    internal override void EndLife()
    {
        Destroyed = true;
        Engine.Current?.Platform.Forget(this);
    }
}
