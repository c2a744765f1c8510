namespace Vorn;

/// <summary>Moves its node from one node's placement to another's; both may move meanwhile.</summary>
public sealed class TweenTransform : Tween
{
    [Data]
    public Node? From { get; set; }

    [Data]
    public Node? To { get; set; }

    public static TweenTransform Begin(Node node, float seconds, Node? from, Node? to)
    {
        var tween = Begin<TweenTransform>(node, seconds);
        tween.From = from;
        tween.To = to;
        tween.EndIfInstant();
        return tween;
    }

    protected override void Apply(float factor, bool finished)
    {
        if (!From.IsAlive() || !To.IsAlive())
            return;

        Node.Position = From.Position + (To.Position - From.Position) * factor;
        Node.Rotation = Quaternion.Slerp(From.Rotation, To.Rotation, factor);
        Node.LocalScale = From.LocalScale + (To.LocalScale - From.LocalScale) * factor;
    }
}
