namespace Vorn;

/// <summary>Where the engine's lines go.</summary>
public interface IReportSink
{
    void Info(string text);
    void Warning(string text);
    void Error(string text);
}
