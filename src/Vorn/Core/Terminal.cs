namespace Vorn;

/// <summary>
/// Writes lines to the terminal. Lines that cannot be written are dropped: the terminal may be closed by now, or the
/// output may go to a file on a full disk.
/// </summary>
public static class Terminal
{
    public static void Write(string line) => Write(Console.Out, line);

    public static void WriteError(string line) => Write(Console.Error, line);

    static void Write(TextWriter output, string line)
    {
        try
        {
            output.WriteLine(line);
        }
        // When a file may not grow any larger, .NET throws an ArgumentException.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException) { }
    }
}
