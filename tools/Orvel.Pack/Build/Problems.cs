namespace Orvel.Packing;

/// <summary>Faults of the sources, each with the file it stands in. Lines that the engine logs while it reads them count too.</summary>
sealed class Problems : IReportSink
{
    readonly List<string> lines = [];

    public int Count => lines.Count;
    public IReadOnlyList<string> Lines => lines;

    public void Add(string file, string what)
    {
        lock (lines) lines.Add($"{file}: {what}");
    }

    void IReportSink.Info(string text) { }
    void IReportSink.Warning(string text) => Add("content", text);
    void IReportSink.Error(string text) => Add("content", text);
}
