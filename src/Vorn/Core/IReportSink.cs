namespace Vorn;

/// <summary>Receives the lines of the engine's log.</summary>
public interface IReportSink
{
    void Info(string text);
    void Warning(string text);
    void Error(string text);
}
