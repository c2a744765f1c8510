namespace Vorn;

/// <summary>Where the engine's lines go.</summary>
public interface IReportSink
{
    void Info(string text);
    void Warning(string text);
    void Error(string text);
}

/// <summary>The engine's log.</summary>
public static class Report
{
    public static IReportSink Sink { get; set; } = new ConsoleSink();
    public static void Info(string s) => Sink.Info(s);
    public static void Warning(string s) => Sink.Warning(s);
    public static void Error(string s) => Sink.Error(s);
    /// <summary>An exception that ended one callback only.</summary>
    public static void Failure(Exception e, string where) => Sink.Error($"{where}: {e}");

    sealed class ConsoleSink : IReportSink
    {
        public void Info(string text) => Console.WriteLine(text);
        public void Warning(string text) => Console.WriteLine("warning: " + text);
        public void Error(string text) => Console.Error.WriteLine("error: " + text);
    }
}
