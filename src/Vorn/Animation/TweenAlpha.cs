/*
 * Fades one alpha from From to To, while the base class keeps the time and calls Apply. Value
 * picks its target again at each read and write, so adding a canvas group midway moves the fade to
 * it.
 */
namespace Vorn;

/// <summary>Fades its node: the canvas group, else the graphic, else the renderer's own material.</summary>
public sealed class TweenAlpha : Tween
{
    static readonly int ColorId = Shader.Id("_Color");

    [Data]
    public float From { get; set; }

    [Data]
    public float To { get; set; } = 1f;

    /// <summary>Fades from the present value.</summary>
    public static TweenAlpha Begin(Node node, float seconds, float to)
    {
        var tween = Begin<TweenAlpha>(node, seconds);
        // Has to be read before EndIfInstant, which may already write the end value.
        tween.From = tween.Value;
        tween.To = to;
        tween.EndIfInstant();
        return tween;
    }

    float Value
    {
        get
        {
            if (Node.Get<CanvasGroup>() is { } group)
                return group.Alpha;
            if (Node.Get<Graphic>() is { } graphic)
                return graphic.Color.A;
            // Without a material of its own the renderer counts as opaque, and the setter then
            // changes nothing.
            return Node.Get<Renderer>()?.Own?.GetColor(ColorId).A ?? 1;
        }
        set
        {
            if (Node.Get<CanvasGroup>() is { } group)
                group.Alpha = value;
            else if (Node.Get<Graphic>() is { } graphic)
                graphic.Color = graphic.Color with { A = value };
            else if (Node.Get<Renderer>()?.Own is { } material)
                material.Set(ColorId, material.GetColor(ColorId) with { A = value });
        }
    }

    protected override void Apply(float factor, bool finished) => Value = Num.LerpFree(From, To, factor);
}
