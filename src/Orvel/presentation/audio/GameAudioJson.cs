using System.Globalization;
using Vorn.Lua;

namespace Orvel;

/// <summary>How values stand in the texts of audio events.</summary>
[NotForScripts]
static class GameAudioJson
{
    internal static JsonValue? Optional(JsonValue json, string name) => json.Has(name) ? json.Member(name) : null;

    internal static string Text(JsonValue json, string name) => JsonUtils.JsonToString(Optional(json, name));

    internal static float Number(JsonValue json, string name, float def) =>
        JsonUtils.JsonToFloat(Optional(json, name), def);

    internal static int Int(JsonValue json, string name) => JsonUtils.JsonToInt(Optional(json, name), 0);

    internal static IReadOnlyList<JsonValue?> List(JsonValue json, string name) =>
        Optional(json, name) is { Kind: JsonKind.Array } list ? list.Items : [];

    /// <summary>Reads "min,max" or one number; throws when the member is missing or no text.</summary>
    internal static ValueRange Range(JsonValue json, string name) =>
        Optional(json, name) is { Kind: JsonKind.Text } text
            ? ValueRange.Parse(text.Text, 1)
            : throw new FormatException($"\"{name}\" must be a text of one or two numbers");

    internal static string Text(ValueRange range) =>
        string.Create(CultureInfo.InvariantCulture, $"{range.v1:F2},{range.v2:F2}");

    /// <summary>The shortest number that reads back as the same float.</summary>
    internal static JsonWriter Value(this JsonWriter json, float v) =>
        json.Value(double.Parse(v.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture));

    internal static JsonValue Build(Action<JsonWriter> write)
    {
        var json = new JsonWriter();
        write(json);
        return JsonValue.Parse(json.ToString())!;
    }
}
