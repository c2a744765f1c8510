/*
 * Slides a UiRect in a straight line from where it is when Begin is called to a given anchored
 * position, by blending both ends in Apply.
 */
namespace Orvel;

/// <summary>Moves a rectangle relative to its anchors.</summary>
public sealed class TweenAnchoredPosition : Tween
{
    public Vector3 from;
    public Vector3 to;

    public static TweenAnchoredPosition Begin(Node go, float duration, Vector3 pos)
    {
        var tween = Begin<TweenAnchoredPosition>(go, duration);
        tween.SetStartToCurrentValue();
        tween.to = pos;
        tween.EndIfInstant();
        return tween;
    }

    public void SetStartToCurrentValue() => from = Place;

    public void SetEndToCurrentValue() => to = Place;

    public void SetCurrentValueToStart() => Place = from;

    public void SetCurrentValueToEnd() => Place = to;

    protected override void Apply(float factor, bool finished) => Place = from * (1 - factor) + to * factor;

    /// <summary>
    /// Only X and Y count: Z reads as 0 and is dropped on writing. Without a UiRect, reading gives
    /// zero and writing does nothing.
    /// </summary>
    Vector3 Place
    {
        get => Node.Get<UiRect>() is { } rect ? new(rect.Anchored, 0) : default;
        set
        {
            if (Node.Get<UiRect>() is { } rect)
                rect.Anchored = new(value.X, value.Y);
        }
    }
}
