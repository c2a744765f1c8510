namespace Vorn;

/// <summary>Colours over time, linear, ends held; white without keys.</summary>
public sealed class Gradient
{
    (float Time, Color Color)[] colors = [];
    (float Time, float Alpha)[] alphas = [];

    public void SetKeys((float, Color)[] colors, (float, float)[] alphas)
    {
        this.colors = [.. colors.OrderBy(k => k.Item1)];
        this.alphas = [.. alphas.OrderBy(k => k.Item1)];
    }

    // The key arrays are replaced as a whole, never changed: copies may share them.
    internal Gradient Copy() => (Gradient)MemberwiseClone();

    public Color At(float t)
    {
        var color = Color.White;
        int i = 0;
        while (i < colors.Length && colors[i].Time <= t)
            i++;
        if (colors.Length > 0)
            color =
                i == 0 ? colors[0].Color
                : i == colors.Length ? colors[^1].Color
                : Color.Lerp(colors[i - 1].Color, colors[i].Color, Part(colors[i - 1].Time, colors[i].Time, t));

        i = 0;
        while (i < alphas.Length && alphas[i].Time <= t)
            i++;
        if (alphas.Length > 0)
            color.A =
                i == 0 ? alphas[0].Alpha
                : i == alphas.Length ? alphas[^1].Alpha
                : Num.Lerp(alphas[i - 1].Alpha, alphas[i].Alpha, Part(alphas[i - 1].Time, alphas[i].Time, t));
        return color;
    }

    static float Part(float from, float to, float t) => (t - from) / (to - from);
}
