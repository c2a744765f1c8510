namespace Vorn;

/// <summary>Moves its node in a straight line, in the space of its parent or of the world.</summary>
public sealed class TweenPosition : Tween
{
    [Data]
    public Vector3 From { get; set; }

    [Data]
    public Vector3 To { get; set; }

    [Data]
    public bool World { get; set; }

    /// <summary>Starts where the node is.</summary>
    public static TweenPosition Begin(Node node, float seconds, Vector3 to, bool world = false)
    {
        var tween = Begin<TweenPosition>(node, seconds);
        tween.World = world;
        tween.From = world ? node.Position : node.LocalPosition;
        tween.To = to;
        tween.EndIfInstant();
        return tween;
    }

    protected override void Apply(float factor, bool finished)
    {
        var place = From + (To - From) * factor;
        if (World)
            Node.Position = place;
        else
            Node.LocalPosition = place;
    }
}
