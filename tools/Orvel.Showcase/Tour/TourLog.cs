using Vorn;

namespace Orvel.Showcase;

/// <summary>Passes the log on, and remembers the first warning or error that no leg has asked for.</summary>
sealed class TourLog(IReportSink terminal) : IReportSink
{
    readonly List<string> expected = [];

    public string? Complaint { get; private set; }

    /// <summary>From now on lines with this text are what the leg wants to see.</summary>
    public void Expect(string text)
    {
        lock (expected)
            expected.Add(text);
    }

    public void Info(string text) => terminal.Info(text);

    public void Warning(string text)
    {
        if (IsComplaint(text))
            terminal.Warning(text);
    }

    public void Error(string text)
    {
        if (IsComplaint(text))
            terminal.Error(text);
    }

    bool IsComplaint(string text)
    {
        lock (expected)
        {
            if (expected.Exists(text.Contains))
                return false;

            Complaint ??= text;
            return true;
        }
    }
}
