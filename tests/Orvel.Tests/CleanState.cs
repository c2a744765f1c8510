namespace Orvel.Tests;

/// <summary>An engine without a window, and a client that remembers nothing: the base of tests that touch static state.</summary>
public abstract class CleanState : IDisposable
{
    protected readonly Engine engine;
    protected readonly LogLines log = new();

    protected CleanState()
    {
        StaticState.ResetAll();
        engine = new(new() { Platform = new NullPlatform(), Layers = ["GUI", "Offscreen", "Ground", "ViewBlocker", "Player", "PlayerBG"] });
        Report.Sink = log;
    }

    public virtual void Dispose()
    {
        engine.Dispose();
        StaticState.ResetAll();
        GC.SuppressFinalize(this);
    }
}
