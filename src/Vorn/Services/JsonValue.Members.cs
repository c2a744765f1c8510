namespace Vorn;

// Reads the members of an object that somebody has written by hand:
// - A missing member gives the fallback.
// - A member of the wrong kind, such as null or a number too large for a float, is logged and gives the fallback.
//   If the text was parsed without a place for the log, reading the member throws instead.
// - Without a fallback, reading a missing or wrong member throws.
public sealed partial class JsonValue
{
    public float Number(string name, float fallback)
    {
        if (!Has(name))
            return fallback;

        return TryNumber(Member(name), out float number) ? number : Instead(name, "number", fallback);
    }

    public int Whole(string name, int fallback)
    {
        if (!Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Int } found ? found.Int : Instead(name, "whole number", fallback);
    }

    public string Word(string name, string? fallback = null)
    {
        if (fallback != null && !Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Text } found ? found.Text : Instead(name, "text", fallback);
    }

    public bool Flag(string name, bool fallback)
    {
        if (!Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Bool } found ? found.Bool : Instead(name, "flag", fallback);
    }

    public IReadOnlyList<JsonValue?> List(string name, IReadOnlyList<JsonValue?>? fallback = null)
    {
        if (fallback != null && !Has(name))
            return fallback;

        return Member(name) is { Kind: JsonKind.Array } found ? found.Items : Instead(name, "list", fallback);
    }

    /// <summary>False, and 0, if the value is no number or too large for a float.</summary>
    public static bool TryNumber(JsonValue? value, out float number)
    {
        number = value is { Kind: JsonKind.Int or JsonKind.Long or JsonKind.Double } ? (float)value.Double : float.NaN;
        if (float.IsFinite(number))
            return true;

        number = 0;
        return false;
    }

    T Instead<T>(string name, string wanted, T? fallback)
    {
        string fault = $"\"{name}\" is no {wanted}";
        if (fallback is null || place == "")
            throw new FormatException(fault);

        Report.Error($"{place}: {fault}, its default is used");
        int wrong = names.IndexOf(name);
        names.RemoveAt(wrong); // the next read must not log the wrong member again
        items.RemoveAt(wrong);
        return fallback;
    }
}
