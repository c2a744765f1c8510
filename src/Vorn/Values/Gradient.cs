namespace Vorn;

/// <summary>
/// A colour that changes over time, linearly between its keys. Before the first and after the last key, it stays the
/// same. White without keys.
/// </summary>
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
    internal Gradient Copy(Gradient? now) =>
        now?.colors == colors && now.alphas == alphas ? now : (Gradient)MemberwiseClone();

    public Color At(float t)
    {
        var color = colors.Length > 0 ? Between(colors, t, Color.Lerp) : Color.White;
        if (alphas.Length > 0)
            color.A = Between(alphas, t, Num.Lerp);
        return color;
    }

    static T Between<T>((float Time, T Value)[] keys, float t, Func<T, T, float, T> mix)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= t)
            next++;
        if (next == 0)
            return keys[0].Value;
        if (next == keys.Length)
            return keys[^1].Value;

        var before = keys[next - 1];
        var after = keys[next];
        return mix(before.Value, after.Value, Part(before.Time, after.Time, t));
    }

    static float Part(float from, float to, float t) => (t - from) / (to - from);
}
