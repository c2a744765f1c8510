namespace Vorn;

public enum JsonKind { None, Int, Long, Double, Bool, Text, Array, Object }

/// <summary>A value of a JSON text. Reading a missing member throws; a member that is null is no value.</summary>
public sealed class JsonValue
{
    public static JsonValue? Parse(string text) => null;
    public JsonKind Kind => JsonKind.None;
    public int Int => 0;
    public long Long => 0;
    public double Double => 0;
    public bool Bool => false;
    public string Text => "";
    public IReadOnlyList<JsonValue?> Items => [];
    public IReadOnlyList<string> Names => [];
    public bool Has(string name) => false;
    public JsonValue? Member(string name) => null;
}

/// <summary>Writes JSON with members in the order in which they are given.</summary>
public sealed class JsonWriter
{
    public JsonWriter Object() => this;
    public JsonWriter Array() => this;
    public JsonWriter End() => this;
    public JsonWriter Name(string name) => this;
    public JsonWriter Value(string? v) => this;
    public JsonWriter Value(long v) => this;
    public JsonWriter Value(double v) => this;
    public JsonWriter Value(bool v) => this;
    public override string ToString() => "";
}
