namespace Orvel;

/// <summary>A colour that changes over time.</summary>
public sealed class EaseOutColor(Color start) : EaseOutBlend<Color>(start)
{
    protected override Color Mix(Color a, Color b, float t) => Color.Lerp(a, b, t);
}
