using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vorn;

/// <summary>Writes JSON with members in the order in which they are given.</summary>
[SuppressMessage("Design", "CA1001", Justification = "Its writer holds nothing but managed memory.")]
public sealed class JsonWriter
{
    readonly ArrayBufferWriter<byte> bytes = new();
    readonly Utf8JsonWriter json;
    readonly Stack<bool> open = new(); // true for an object

    public JsonWriter() => json = new(bytes, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    public JsonWriter Object()
    {
        json.WriteStartObject();
        open.Push(true);
        return this;
    }

    public JsonWriter Array()
    {
        json.WriteStartArray();
        open.Push(false);
        return this;
    }

    public JsonWriter End()
    {
        if (open.Pop())
            json.WriteEndObject();
        else
            json.WriteEndArray();
        return this;
    }

    public JsonWriter Name(string name)
    {
        json.WritePropertyName(name);
        return this;
    }

    public JsonWriter Value(string? v)
    {
        json.WriteStringValue(v);
        return this;
    }

    public JsonWriter Value(long v)
    {
        json.WriteNumberValue(v);
        return this;
    }

    /// <summary>
    /// A whole number gets its ".0", since readers tell fractions from integers by it. JSON has no word for infinity or
    /// not-a-number: they become null.
    /// </summary>
    public JsonWriter Value(float v)
    {
        string text = v.ToString(CultureInfo.InvariantCulture);
        if (!float.IsFinite(v))
            json.WriteNullValue();
        else
            json.WriteRawValue(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0");
        return this;
    }

    public JsonWriter Value(bool v)
    {
        json.WriteBooleanValue(v);
        return this;
    }

    public override string ToString()
    {
        json.Flush();
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }
}
