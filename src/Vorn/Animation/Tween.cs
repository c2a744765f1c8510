namespace Vorn;

/// <summary>Moves a value of its node from a start to an end.</summary>
public abstract class Tween : Component
{
    public static T Begin<T>(Node node, float seconds) where T : Tween, new() => new();
    [Data] public float Seconds { get; set; }
    [Data] public float Delay { get; set; }
    [Data] public Curve? Ease { get; set; }
    [Data] public Calls Finished { get; } = new();
    public void Jump(float factor, bool finished) { }
    protected abstract void Apply(float factor, bool finished);
}

public sealed class TweenAlpha : Tween
{
    [Data] public float From { get; set; }
    [Data] public float To { get; set; } = 1f;
    protected override void Apply(float factor, bool finished) { }
}

public sealed class TweenScale : Tween
{
    [Data] public Vector3 From { get; set; } = Vector3.One;
    [Data] public Vector3 To { get; set; } = Vector3.One;
    protected override void Apply(float factor, bool finished) { }
}

public sealed class TweenPosition : Tween
{
    [Data] public Vector3 From { get; set; }
    [Data] public Vector3 To { get; set; }
    [Data] public bool World { get; set; }
    protected override void Apply(float factor, bool finished) { }
}

/// <summary>From one node's placement to another's.</summary>
public sealed class TweenTransform : Tween
{
    [Data] public Node? From { get; set; }
    [Data] public Node? To { get; set; }
    protected override void Apply(float factor, bool finished) { }
}
