using System.Text.Json;

namespace Orvel.Packing;

/// <summary>
/// A source that cannot be read. This may be another file than the one that was asked for, such as a part that it uses.
/// </summary>
sealed class BrokenSource(string file, Exception cause) : FormatException(Explain(file, cause), cause)
{
    /// <summary>Its full path.</summary>
    public string File { get; } = file;

    /// <summary>
    /// It is locked, gone or closed to us. That may pass, so what was packed of it stays, and the next run tries again.
    /// </summary>
    public bool IsOutOfReach => InnerException is IOException or UnauthorizedAccessException;

    /// <summary>JSON's own messages count lines from 0.</summary>
    static string Explain(string file, Exception cause) =>
        cause switch
        {
            JsonException { LineNumber: { } line } => $"{cause.Message.Split(" LineNumber: ")[0]} Line {line + 1}.",
            FileNotFoundException or DirectoryNotFoundException when new FileInfo(file).LinkTarget is { } target =>
                $"the link leads nowhere: {target}",
            _ => cause.Message,
        };
}
