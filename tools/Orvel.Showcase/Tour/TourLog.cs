using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Passes the log on, except for what the leg expects, and remembers the first other warning or error.
/// </summary>
sealed class TourLog(IReportSink terminal) : IReportSink
{
    readonly List<string> expected = [];

    public string? Complaint { get; private set; }

    /// <summary>
    /// From now on, warnings and errors with this text are expected, and neither shown nor remembered.
    /// </summary>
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
