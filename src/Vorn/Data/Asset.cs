namespace Vorn;

/// <summary>Content that many objects share.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>The platform's copy goes with it.</summary>
    internal override void EndLife()
    {
        Destroyed = true;
        Engine.Current?.Platform.Forget(this);
    }
}
