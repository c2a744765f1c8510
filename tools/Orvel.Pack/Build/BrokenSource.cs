using System.Text.Json;

namespace Orvel.Packing;

/// <summary>
/// A source that cannot be read. This may be another file than the one that was asked for, such as a part that it uses.
/// </summary>
sealed class BrokenSource(string file, Exception cause) : FormatException(Explain(file, cause), cause)
{
    /// <summary>The full path of the broken file.</summary>
    public string File { get; } = file;

    /// <summary>
    /// Whether the file could not even be read, for instance because it is locked, missing or forbidden. That may be
    /// temporary, so what was last packed of it stays, and the next run tries again.
    /// </summary>
    public bool IsOutOfReach => InnerException is IOException or UnauthorizedAccessException;

    /// <summary>The fault in words. JSON's own messages count lines from 0.</summary>
    static string Explain(string file, Exception cause) =>
        cause switch
        {
            JsonException { LineNumber: { } line } => $"{cause.Message.Split(" LineNumber: ")[0]} Line {line + 1}.",
            FileNotFoundException or DirectoryNotFoundException when new FileInfo(file).LinkTarget is { } target =>
                $"the link leads nowhere: {target}",
            _ => cause.Message,
        };
}
