using Vorn;

namespace Orvel.Desktop;

/// <summary>What is wrong belongs on the terminal; what the client tells about its ordinary work does not.</summary>
sealed class Complaints(IReportSink terminal) : IReportSink
{
    public void Info(string text) { }

    public void Warning(string text) => terminal.Warning(text);

    public void Error(string text) => terminal.Error(text);
}
