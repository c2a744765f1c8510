using System.Collections.Concurrent;
using System.Globalization;

namespace Vorn;

/// <summary>What an engine needs to know before its first frame.</summary>
public sealed class EngineOptions
{
    public string AppName { get; set; } = "Vorn";

    /// <summary>Folder of the built-in content.</summary>
    public string Content { get; set; } = "";

    /// <summary>Folder of saved data; empty: the user's data folder.</summary>
    public string Data { get; set; } = "";
    public string FirstScene { get; set; } = "";
    public string[] Layers { get; set; } = [];

    /// <summary>Where component classes are looked up by short name, first hit wins.</summary>
    public System.Reflection.Assembly[] Components { get; set; } = [];
    public IPlatform? Platform { get; set; }
}

/// <summary>One running world. Static classes read the state of the current one; disposing it drops that state.</summary>
public sealed partial class Engine : IDisposable
{
    public static Engine? Current { get; private set; }
    public IPlatform Platform { get; }
    public EngineOptions Options { get; }

    public static event Action<bool>? Paused;
    public static event Action? Quitting;
    public static event Action? LowMemory;

    readonly ConcurrentQueue<Action> posted = new();
    readonly List<EngineObject> doomed = [];

    public Engine(EngineOptions options)
    {
        Current?.Dispose();
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Options = options;
        Platform = options.Platform ?? new NullPlatform();
        Current = this;
        Clock.Reset();
        ComponentTypes.Reset();
        if (options.FirstScene != "")
            wantedScene = options.FirstScene;
    }

    /// <summary>Takes the object out of the picture now and carries the destruction out at the end of the frame.</summary>
    public static void Destroy(EngineObject? o)
    {
        if (o is null || o.Destroyed || o.Doomed)
            return;

        if (Current is not { } engine)
        {
            o.EndLife();
            return;
        }
        o.Doomed = true;
        engine.doomed.Add(o);
    }

    /// <summary>Carries the destruction out inside the call.</summary>
    public static void DestroyNow(EngineObject? o)
    {
        if (o is null || o.Destroyed)
            return;

        o.Doomed = true;
        o.EndLife();
    }

    /// <summary>Whether something waits for its destruction; while nothing does, nobody need look for it.</summary>
    internal static bool HasDoomed => Current is { doomed.Count: > 0 };

    void CarryOut()
    {
        for (int i = 0; i < doomed.Count; i++)
            if (!doomed[i].Destroyed)
                doomed[i].EndLife();
        doomed.Clear();
    }

    /// <summary>Runs an action at the start of the next frame; for other threads.</summary>
    public static void Post(Action action) => Current?.posted.Enqueue(action);

    public static void Quit()
    {
        if (Current is { } engine)
            engine.QuitAsked = true;
    }

    public bool QuitAsked { get; private set; }

    /// <summary>The window tells the engine; the engine tells the game.</summary>
    public void RaisePaused(bool paused)
    {
        if (!paused)
            ForgetLostTime();
        Report.Raise(Paused, paused, "Engine.Paused");
    }

    public void RaiseQuitting() => Report.Raise(Quitting, "Engine.Quitting");

    public void RaiseLowMemory() => Report.Raise(LowMemory, "Engine.LowMemory");

    public void Dispose()
    {
        if (Current != this)
            return;

        foreach (var root in Roots)
            root.LeaveWorld();
        solids?.Close();
        Roots.Clear();
        Current = null;
        Paused = null;
        Quitting = LowMemory = null;
        Scenes.Reset();
        Assets.OpenOther = null;
        Clock.Reset();
        UiResources.Current = null;
        Report.Reset();
        Input.Reset();
    }
}
