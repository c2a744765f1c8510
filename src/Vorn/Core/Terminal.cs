namespace Vorn;

/// <summary>
/// Lines for whoever started the program. The terminal may be closed by now, or the disk behind "> log" full: what
/// cannot be written is dropped.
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
        // When the disk allows no larger file, .NET complains of a wrong argument.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException) { }
    }
}
