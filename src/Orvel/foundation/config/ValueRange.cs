namespace Orvel;

/// <summary>An interval read from configuration: one number, or two with a comma between.</summary>
[Record]
public struct ValueRange
{
    public float v1;
    public float v2;

    public void Set(float v) => v1 = v2 = v;

    public void Set(float low, float high)
    {
        v1 = low;
        v2 = high;
    }

    public readonly float RandValue() => Rng.Range(v1, v2);

    public readonly bool Contains(float v) => v1 <= v && v <= v2;

    public static ValueRange Parse(string text, float def) => Of(GameUtils.String2FloatList(text), def);

    /// <summary>Takes one number, or the lower and the upper end. An empty list gives the default.</summary>
    internal static ValueRange Of(float[] numbers, float def)
    {
        float first = numbers.Length > 0 ? numbers[0] : def;
        return new() { v1 = first, v2 = numbers.Length > 1 ? numbers[1] : first };
    }
}
