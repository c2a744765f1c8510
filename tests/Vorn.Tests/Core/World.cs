namespace Vorn.Tests;

/// <summary>An engine without a window, the lines it logs, and a trace that test components write.</summary>
public abstract class World : IDisposable, IReportSink
{
    protected readonly Engine Engine;
    protected readonly List<string> Log = [];
    protected static readonly List<string> Trace = [];
    readonly IReportSink before = Report.Sink;

    protected World(EngineOptions? options = null)
    {
        Trace.Clear();
        Report.Sink = this;
        Engine = new Engine(
            options ?? new EngineOptions { Layers = ["GUI", "Ground"], Components = [typeof(World).Assembly] }
        );
    }

    public void Info(string text) => Log.Add(text);

    public void Warning(string text) => Log.Add(text);

    public void Error(string text) => Log.Add(text);

    public virtual void Dispose()
    {
        Engine.Dispose();
        Report.Sink = before;
    }

    /// <summary>What happened since the last call, in one line.</summary>
    protected static string TakeTrace()
    {
        string all = string.Join(' ', Trace);
        Trace.Clear();
        return all;
    }

    /// <summary>Writes all its hooks into the trace, and does in each what the test tells it.</summary>
    public sealed class Tracer : Component
    {
        [NotData]
        public Action<Tracer, string>? Does;
        public string sId = "";

        void Note(string hook)
        {
            Trace.Add((sId != "" ? sId : Node.Name) + "." + hook);
            Does?.Invoke(this, hook);
        }

        protected internal override void OnCreated() => Note("created");

        protected internal override void OnEnabled() => Note("on");

        protected internal override void OnFirstStep() => Note("first");

        protected internal override void OnStep() => Note("step");

        protected internal override void OnLateStep() => Note("late");

        protected internal override void OnDisabled() => Note("off");

        protected internal override void OnRemoved() => Note("removed");
    }

    protected static Tracer Make(string name, Node? parent = null, Action<Tracer, string>? does = null)
    {
        // The node is inactive while the component is added, so that Does is set before the first hook runs.
        var node = new Node(name, parent) { Active = false };
        var tracer = node.Add<Tracer>();
        tracer.Does = does;
        node.Active = true;
        return tracer;
    }
}
