/*
 * Scales a node in a straight line between two vectors, by the factor that the base class passes
 * to Apply.
 */
namespace Vorn;

/// <summary>Changes the local scale of its node.</summary>
public sealed class TweenScale : Tween
{
    [Data]
    public Vector3 From { get; set; } = Vector3.One;

    [Data]
    public Vector3 To { get; set; } = Vector3.One;

    /// <summary>Starts at the present scale.</summary>
    public static TweenScale Begin(Node node, float seconds, Vector3 to)
    {
        var tween = Begin<TweenScale>(node, seconds);
        tween.From = node.LocalScale;
        tween.To = to;
        tween.EndIfInstant();
        return tween;
    }

    /// <summary>
    /// The factor is not clamped: from 1 to 2, 1.1 gives 2.1.
    /// </summary>
    protected override void Apply(float factor, bool finished) => Node.LocalScale = From + (To - From) * factor;
}
