using System.Text.Json;

namespace Vorn;

/// <summary>
/// A value of a JSON text; null stands for JSON's null. <see cref="Member"/> throws if there is no such member.
/// </summary>
public sealed partial class JsonValue
{
    readonly long whole;
    readonly double number;
    readonly List<JsonValue?> items = [];
    readonly List<string> names = [];

    /// <summary>Where the text comes from, for the log; empty if that was not given.</summary>
    readonly string place;

    /// <summary>Throws a FormatException, which mostly names the line, when the text is not JSON.</summary>
    /// <param name="text">The text.</param>
    /// <param name="place">
    /// Where the text comes from, for the log. With it, a member of the wrong kind is logged and its fallback is used;
    /// without it, or without a fallback, reading that member throws.
    /// </param>
    public static JsonValue? Parse(string text, string place = "")
    {
        try
        {
            using var doc = JsonDocument.Parse(
                text,
                new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
            );
            return From(doc.RootElement, place);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            // Half a surrogate pair in a text causes the InvalidOperationException.
            throw new FormatException(e.Message, e);
        }
    }

    public JsonKind Kind { get; }

    /// <summary>The low 32 bits of a whole number.</summary>
    public int Int => (int)whole;
    public long Long => whole;
    public double Double => Kind == JsonKind.Double ? number : whole;
    public bool Bool => Kind == JsonKind.Bool && whole != 0;
    public string Text { get; } = "";

    /// <summary>
    /// The values of an array. For an object, the values of its members, in the order of <see cref="Names"/>.
    /// </summary>
    public IReadOnlyList<JsonValue?> Items => items;
    public IReadOnlyList<string> Names => names;

    public bool Has(string name) => names.Contains(name);

    public JsonValue? Member(string name)
    {
        int i = names.IndexOf(name);
        if (i >= 0)
            return items[i];

        throw new KeyNotFoundException(
            Kind == JsonKind.Object ? $"no member \"{name}\"" : $"\"{name}\" asked of a {Kind}, not of an object"
        );
    }

    JsonValue(JsonElement e, string place)
    {
        this.place = place;
        switch (e.ValueKind)
        {
            case JsonValueKind.String:
                Kind = JsonKind.Text;
                Text = e.GetString()!;
                break;
            case JsonValueKind.True or JsonValueKind.False:
                Kind = JsonKind.Bool;
                whole = e.ValueKind == JsonValueKind.True ? 1 : 0;
                break;
            case JsonValueKind.Number when e.TryGetInt64(out whole) && !e.GetRawText().AsSpan().ContainsAny(".eE"):
                Kind = whole is >= int.MinValue and <= int.MaxValue ? JsonKind.Int : JsonKind.Long;
                break;
            case JsonValueKind.Number:
                Kind = JsonKind.Double;
                whole = 0;
                number = e.GetDouble();
                break;
            case JsonValueKind.Array:
                Kind = JsonKind.Array;
                foreach (var item in e.EnumerateArray())
                    items.Add(From(item, place));
                break;
            case JsonValueKind.Object:
                Kind = JsonKind.Object;
                foreach (var member in e.EnumerateObject())
                {
                    int again = names.IndexOf(member.Name);
                    if (again >= 0)
                    {
                        items[again] = From(member.Value, place);
                        continue;
                    }
                    names.Add(member.Name);
                    items.Add(From(member.Value, place));
                }
                break;
        }
    }

    static JsonValue? From(JsonElement e, string place) => e.ValueKind == JsonValueKind.Null ? null : new(e, place);
}
