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
    public static event Action? Quitting, LowMemory;

    public Engine(EngineOptions options)
    {
        Options = options;
        Platform = options.Platform ?? new NullPlatform();
        Current = this;
    }

    /// <summary>Runs one whole frame.</summary>
    public void Step(float delta) { }

    /// <summary>Takes the object out of the picture now and carries the destruction out at the end of the frame.</summary>
    public static void Destroy(EngineObject? o) { }
    public static void DestroyNow(EngineObject? o) { }
    /// <summary>Runs an action at the start of the next frame; for other threads.</summary>
    public static void Post(Action action) { }
    public static void Quit() { }
    public bool QuitAsked { get; private set; }

    /// <summary>The window tells the engine; the engine tells the game.</summary>
    public void RaisePaused(bool paused) => Paused?.Invoke(paused);
    public void RaiseQuitting() => Quitting?.Invoke();
    public void RaiseLowMemory() => LowMemory?.Invoke();

    public void Dispose() => Current = null;
}
