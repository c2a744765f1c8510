namespace Vorn;

/// <summary>Moves its node from one node's placement to another's; both may move meanwhile.</summary>
public sealed class TweenTransform : Tween
{
    readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale)
    {
        public static Placement Of(Node node) => new(node.Position, node.Rotation, node.LocalScale);
    }

    /// <summary>
    /// Where the tween's own node was when the move began, if <see cref="From"/> is that node; else null.
    /// </summary>
    Placement? ownStart;

    /// <summary>
    /// The node from whose placement the move starts. For the tween's own node, that is its placement when the move
    /// begins.
    /// </summary>
    [Data]
    public Node? From { get; set; }

    [Data]
    public Node? To { get; set; }

    public static TweenTransform Begin(Node node, float seconds, Node? from, Node? to)
    {
        var tween = Begin<TweenTransform>(node, seconds);
        tween.From = from;
        tween.To = to;
        tween.ownStart = null;
        tween.EndIfInstant();
        return tween;
    }

    internal override void StartOver()
    {
        base.StartOver();
        ownStart = null;
    }

    protected override void Apply(float factor, bool finished)
    {
        if (!From.IsAlive() || !To.IsAlive())
            return;

        if (From == Node)
            ownStart ??= Placement.Of(Node);
        var start = ownStart ?? Placement.Of(From);
        Node.Position = start.Position + (To.Position - start.Position) * factor;
        Node.Rotation = Quaternion.Slerp(start.Rotation, To.Rotation, factor);
        Node.LocalScale = start.Scale + (To.LocalScale - start.Scale) * factor;
        if (finished)
            ownStart = null;
    }
}
