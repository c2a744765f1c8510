using System.Text.Json;

namespace Orvel.Packing;

/// <summary>A source that cannot be read, which may be another one than that which was asked for.</summary>
sealed class BrokenSource(string file, Exception cause) : FormatException(Explain(cause), cause)
{
    /// <summary>Its full path.</summary>
    public string File { get; } = file;

    /// <summary>JSON's own messages count lines from 0.</summary>
    static string Explain(Exception cause) =>
        cause is JsonException { LineNumber: { } line }
            ? $"{cause.Message.Split(" LineNumber: ")[0]} Line {line + 1}."
            : cause.Message;
}
