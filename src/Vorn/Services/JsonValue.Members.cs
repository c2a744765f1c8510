namespace Vorn;

// Members of a text that somebody has written by hand. A missing one gives the fallback, and throws without one. One
// that is there but is something else, such as null or an infinite number, throws a FormatException that names it.
public sealed partial class JsonValue
{
    public float Number(string name, float fallback)
    {
        if (!Has(name))
            return fallback;

        return TryNumber(Member(name), out float number) ? number : throw Wrong(name, "number");
    }

    public int Whole(string name, int fallback)
    {
        if (!Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Int } found ? found.Int : throw Wrong(name, "whole number");
    }

    public string Word(string name, string? fallback = null)
    {
        if (fallback != null && !Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Text } found ? found.Text : throw Wrong(name, "text");
    }

    public bool Flag(string name, bool fallback)
    {
        if (!Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Bool } found ? found.Bool : throw Wrong(name, "flag");
    }

    public IReadOnlyList<JsonValue?> List(string name, IReadOnlyList<JsonValue?>? fallback = null)
    {
        if (fallback != null && !Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Array } found ? found.Items : throw Wrong(name, "list");
    }

    /// <summary>False, and 0, for what is no number or too large for one.</summary>
    public static bool TryNumber(JsonValue? value, out float number)
    {
        number = value is { Kind: JsonKind.Int or JsonKind.Long or JsonKind.Double } ? (float)value.Double : float.NaN;
        if (float.IsFinite(number))
            return true;

        number = 0;
        return false;
    }

    static FormatException Wrong(string name, string wanted) => new($"\"{name}\" is no {wanted}");
}
