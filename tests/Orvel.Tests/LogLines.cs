/*
 * Collects reported texts in one list per severity, in order of arrival; CleanState installs it as
 * Report.Sink for tests to inspect.
 */
namespace Orvel.Tests;

/// <summary>Keeps what would go to the console.</summary>
public sealed class LogLines : IReportSink
{
    public readonly List<string> Infos = [];
    public readonly List<string> Warnings = [];
    public readonly List<string> Errors = [];

    public void Info(string text) => Infos.Add(text);

    public void Warning(string text) => Warnings.Add(text);

    public void Error(string text) => Errors.Add(text);
}
