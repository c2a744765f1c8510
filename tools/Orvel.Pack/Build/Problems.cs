namespace Orvel.Packing;

/// <summary>
/// Faults of the sources, each with the file it stands in. Warnings and errors that the engine logs while it reads them
/// count, too.
/// </summary>
sealed class Problems : IReportSink
{
    readonly List<string> lines = [];

    /// <summary>The file that is at fault when the engine or the game logs a warning or an error.</summary>
    string place = "content";

    public int Count => lines.Count;
    public IReadOnlyList<string> Lines => lines;

    /// <summary>How many faults were added, repeated ones included.</summary>
    public int Told { get; private set; }

    /// <summary>
    /// Adds a fault, or nothing if it is listed already: a broken file is met again by each file that uses it.
    /// </summary>
    public void Add(string file, string what)
    {
        string line = $"{file}: {what}";
        lock (lines)
        {
            Told++;
            if (!lines.Contains(line))
                lines.Add(line);
        }
    }

    /// <param name="broken">What cannot be read.</param>
    /// <param name="source">The folder of all sources.</param>
    public void Add(BrokenSource broken, string source) => Add(Places.Of(broken.File, source), broken.Message);

    /// <summary>Has the game read a file. Warnings, errors and exceptions meanwhile are faults of that file.</summary>
    public void While(string file, Action read)
    {
        string usual = place;
        place = file;
        try
        {
            read();
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Add(file, e.Message);
        }
        finally
        {
            place = usual;
        }
    }

    /// <summary>Adds a fault unless the condition holds.</summary>
    public void Need(bool holds, string file, string otherwise)
    {
        if (!holds)
            Add(file, otherwise);
    }

    void IReportSink.Info(string text) { }

    void IReportSink.Warning(string text) => Add(place, text);

    void IReportSink.Error(string text) => Add(place, text);
}
