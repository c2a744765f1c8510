namespace Orvel.Packing;

/// <summary>
/// Faults of the sources, each with the file it stands in. Lines that the engine logs while it reads them count too.
/// </summary>
sealed class Problems : IReportSink
{
    readonly List<string> lines = [];

    public int Count => lines.Count;

    /// <summary>How many of them left a file unmade; the others only leave something out.</summary>
    public int Failures { get; private set; }
    public IReadOnlyList<string> Lines => lines;

    public void Add(string file, string what)
    {
        lock (lines)
            lines.Add($"{file}: {what}");
    }

    /// <summary>Adds a fault unless the condition holds.</summary>
    public void Need(bool holds, string file, string otherwise)
    {
        if (!holds)
            Add(file, otherwise);
    }

    /// <summary>Adds a fault that has left a file unmade.</summary>
    public void Fail(string file, string what)
    {
        Add(file, what);
        lock (lines)
            Failures++;
    }

    void IReportSink.Info(string text) { }

    void IReportSink.Warning(string text) => Add("content", text);

    void IReportSink.Error(string text) => Add("content", text);
}
