namespace Vorn;

/// <summary>The engine's log.</summary>
public static class Report
{
    /// <summary>A failure that was logged, and how often it has come again since.</summary>
    sealed class Repeated
    {
        public string Line = "";
        public float Written;
        public int More;
    }

    const float QuietSeconds = 1;
    const int MostKept = 500;
    static readonly Dictionary<(string, string), Repeated> failures = []; // locked: other threads report too

    /// <summary>How many repeats, of all failures together, are not logged yet.</summary>
    static int pending;

    public static IReportSink Sink { get; set; } = new ConsoleSink();

    public static void Info(string s) => Sink.Info(s);

    public static void Warning(string s) => Sink.Warning(s);

    public static void Error(string s) => Sink.Error(s);

    /// <summary>Logs an exception that was caught. Quick repeats are only counted.</summary>
    public static void Failure(Exception e, string where) => Failure(e, where, null);

    internal static void Failure(Exception e, Component at) => Failure(e, at.GetType().Name, at.Node);

    static void Failure(Exception e, string where, Node? node)
    {
        string place = where;
        lock (failures)
        {
            if (
                failures.TryGetValue((where, e.Message), out var known)
                && Engine.Current is not null
                && Clock.Real - known.Written is >= 0 and < QuietSeconds
            )
            {
                known.More++;
                pending++;
                return;
            }
            if (failures.Count >= MostKept && pending == 0)
                failures.Clear();
            if (node is not null)
                place += " at " + node.Path;
            failures[(where, e.Message)] = new Repeated { Line = $"{place}: {e.Message}", Written = Clock.Real };
            pending -= known?.More ?? 0;
        }
        Sink.Error($"{place}: {e}");
    }

    /// <summary>
    /// Logs how often each failure has come again, once its last line in the log is at least a second old.
    /// </summary>
    internal static void WriteCounts()
    {
        if (pending == 0)
            return;

        lock (failures)
        {
            foreach (var known in failures.Values)
            {
                if (known.More == 0 || Clock.Real - known.Written < QuietSeconds)
                    continue;

                Sink.Error($"{known.Line} ({known.More} more)");
                pending -= known.More;
                known.More = 0;
                known.Written = Clock.Real;
            }
        }
    }

    internal static void Reset()
    {
        lock (failures)
            failures.Clear();
        pending = 0;
    }

    /// <summary>Calls each listener of an event; one that fails does not keep the others from hearing it.</summary>
    internal static void Raise(Action? listeners, string name)
    {
        foreach (var call in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call();
            }
            catch (Exception e)
            {
                Failure(e, name);
            }
        }
    }

    internal static void Raise<T>(Action<T>? listeners, T arg, string name)
    {
        foreach (var call in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(arg);
            }
            catch (Exception e)
            {
                Failure(e, name);
            }
        }
    }

    sealed class ConsoleSink : IReportSink
    {
        public void Info(string text) => Terminal.Write(text);

        public void Warning(string text) => Terminal.Write("warning: " + text);

        public void Error(string text) => Terminal.WriteError("error: " + text);
    }
}
