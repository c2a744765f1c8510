namespace Orvel;

/// <summary>Reads JSON texts, and converts their values.</summary>
public static class JsonUtils
{
    public static JsonValue? ParseString(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;

        try
        {
            return JsonValue.Parse(text);
        }
        catch (FormatException e)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, e.ToString(), true);
            return null;
        }
    }

    /// <summary>Throws if the object has no such member.</summary>
    public static JsonValue? GetChildData(JsonValue? jd, string name) => jd?.Member(name);

    /// <summary>
    /// The member as a plain value. An object is returned as a <see cref="JsonValue"/>, and an array gives 0. Throws if
    /// there is no such member.
    /// </summary>
    public static object? GetChild(JsonValue? jd, string name) =>
        jd?.Member(name) switch
        {
            null => null,
            { Kind: JsonKind.Object } v => v,
            { Kind: JsonKind.Double } v => (float)v.Double,
            { Kind: JsonKind.Bool } v => v.Bool,
            { Kind: JsonKind.Text } v => v.Text,
            { Kind: JsonKind.Long } v => v.Long,
            var v => v.Int,
        };

    public static float JsonToFloat(JsonValue? jd, float v_default) =>
        jd is { Kind: JsonKind.Int or JsonKind.Long or JsonKind.Double } ? (float)jd.Double : v_default;

    /// <summary>Of a number that needs more than 32 bits, only the lowest 32 are taken.</summary>
    public static int JsonToInt(JsonValue? jd, int v_default) =>
        jd is { Kind: JsonKind.Int or JsonKind.Long } ? jd.Int : v_default;

    public static long JsonToLong(JsonValue? jd, long v_default) =>
        jd is { Kind: JsonKind.Int or JsonKind.Long } ? jd.Long : v_default;

    public static string JsonToString(JsonValue? jd) => jd?.Text ?? "";
}
