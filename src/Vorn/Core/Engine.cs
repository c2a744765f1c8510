using System.Collections.Concurrent;
using System.Globalization;

namespace Vorn;

/// <summary>
/// One running world. Static classes such as <see cref="Scenes"/> and <see cref="Physics"/> read the state of the
/// current one; disposing it drops that state.
/// </summary>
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
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Options = options;
        Platform = options.Platform ?? new NullPlatform();
        Current = this;
        Clock.Reset();
        ComponentTypes.Reset();
        if (options.FirstScene != "")
            wantedScene = options.FirstScene;
    }

    /// <summary>
    /// Destroys the object at the end of the frame. Until then it is alive, but nodes and components are no longer
    /// drawn, and searches such as <see cref="Scenes.Find"/> skip them.
    /// </summary>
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

    /// <summary>Destroys the object at once, inside the call.</summary>
    public static void DestroyNow(EngineObject? o)
    {
        if (o is null || o.Destroyed)
            return;

        o.Doomed = true;
        o.EndLife();
    }

    /// <summary>Whether any object waits for its destruction. If not, the tree need not be searched for one.</summary>
    internal static bool HasDoomed => Current is { doomed.Count: > 0 };

    /// <summary>
    /// Destroys all that <see cref="Destroy"/> has marked, including what is marked during this call.
    /// </summary>
    void DestroyMarked()
    {
        for (int i = 0; i < doomed.Count; i++)
            if (!doomed[i].Destroyed)
                doomed[i].EndLife();
        doomed.Clear();
    }

    /// <summary>Runs an action at the start of the next frame. Any thread may call this.</summary>
    public static void Post(Action action) => Current?.posted.Enqueue(action);

    public static void Quit()
    {
        if (Current is { } engine)
            engine.QuitAsked = true;
    }

    public bool QuitAsked { get; private set; }

    /// <summary>Raises <see cref="Paused"/>; the window's loop calls it.</summary>
    public void RaisePaused(bool paused)
    {
        if (!paused)
            ForgetLostTime();
        Report.Raise(Paused, paused, "Engine.Paused");
    }

    /// <summary>Raises <see cref="Quitting"/>; the window's loop calls it after the last frame.</summary>
    public void RaiseQuitting()
    {
        HeldFiles.ForgetFailures();
        Report.Raise(Quitting, "Engine.Quitting");
        Report.Raise(Settings.SaveAgain, "Settings");
    }

    /// <summary>Raises <see cref="LowMemory"/>; the window's loop calls it.</summary>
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
        Quitting = null;
        LowMemory = null;
        Scenes.Reset();
        Assets.OpenOther = null;
        Clock.Reset();
        UiResources.Current = null;
        Report.Reset();
        Input.Reset();
    }
}
