using Vorn;

namespace Orvel.Desktop;

/// <summary>
/// Passes warnings and errors on to the terminal, but not what the client logs about its ordinary work.
/// </summary>
sealed class Complaints(IReportSink terminal) : IReportSink
{
    public void Info(string text) { }

    public void Warning(string text) => terminal.Warning(text);

    public void Error(string text) => terminal.Error(text);
}
