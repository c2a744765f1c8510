using System.Globalization;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Reads and writes the values in the definitions of audio events. Most wrong values are logged with their place, and
/// replaced by a default.
/// </summary>
[NotForScripts]
static class GameAudioJson
{
    internal static JsonValue? Optional(JsonValue json, string name) => json.Has(name) ? json.Member(name) : null;

    internal static string Text(JsonValue json, string name, string place)
    {
        Need(Optional(json, name) is { Kind: JsonKind.Text }, json, name, "text", place);
        return JsonUtils.JsonToString(Optional(json, name));
    }

    internal static float Number(JsonValue json, string name, float def, string place)
    {
        bool valid = JsonValue.TryNumber(Optional(json, name), out float number);
        Need(valid, json, name, "number", place);
        return valid ? number : def;
    }

    internal static int Int(JsonValue json, string name, string place)
    {
        Need(Optional(json, name) is { Kind: JsonKind.Int or JsonKind.Long }, json, name, "whole number", place);
        return JsonUtils.JsonToInt(Optional(json, name), 0);
    }

    internal static IReadOnlyList<JsonValue?> List(JsonValue json, string name, string place)
    {
        bool valid = Optional(json, name) is { Kind: JsonKind.Array };
        Need(valid, json, name, "list", place);
        return valid ? json.Member(name)!.Items : [];
    }

    /// <summary>
    /// Reads "min,max" or a single number; a piece that is no number is logged and becomes 0. Throws when the member is
    /// missing or no text.
    /// </summary>
    internal static ValueRange Range(JsonValue json, string name, string place)
    {
        if (Optional(json, name) is not { Kind: JsonKind.Text } text)
            throw new FormatException($"\"{name}\" must be a text of one or two numbers");

        Need(GameUtils.TryFloats(text.Text, out float[] numbers), json, name, "list of numbers", place);
        return ValueRange.Of(numbers, 1);
    }

    /// <summary>Logs a member of the wrong kind. A missing member is no fault.</summary>
    static void Need(bool valid, JsonValue json, string name, string wanted, string place)
    {
        if (!valid && json.Has(name))
            Complain(place, $"\"{name}\" is no {wanted}");
    }

    internal static void Complain(string place, string what) =>
        LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{place}: {what}", true);

    internal static string Text(ValueRange range) =>
        string.Create(CultureInfo.InvariantCulture, $"{range.v1:F2},{range.v2:F2}");

    internal static JsonValue Build(Action<JsonWriter> write)
    {
        var json = new JsonWriter();
        write(json);
        return JsonValue.Parse(json.ToString())!;
    }
}
