using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorn.Desktop;

/// <summary>Steps the engine at the rate the game wants, until the game ends.</summary>
public sealed class Loop(Engine engine, DesktopPlatform window) : IDisposable
{
    /// <summary>Frames a second while the window is minimised: enough to keep a connection alive.</summary>
    const int PausedRate = 10;
    const int HighestRate = 1000;

    /// <summary>
    /// On Windows, the end of the program waits at most this long for the game to save. The system does not allow much
    /// more.
    /// </summary>
    const int MostMillisecondsToSave = 4000;

    readonly MemoryWatch memory = new();

    /// <summary>
    /// Whether the window has ever had the focus. One that never had it, such as a hidden one, cannot lose it.
    /// </summary>
    bool hadFocus;
    bool paused;
    bool stop;

    /// <summary>
    /// Calls <see cref="End"/> when the terminal is closed. This stays registered after <see cref="Run"/>: on Windows,
    /// disposing it would wait for End to return, which waits for the game to save.
    /// </summary>
    PosixSignalRegistration? hangUp;
    readonly ManualResetEventSlim saved = new();

    /// <summary>Called after each frame, also after one that is not shown.</summary>
    public Action? AfterFrame { get; set; }

    /// <summary>Seconds by which each frame steps the engine, however long it takes; 0 for real time.</summary>
    public float FixedDelta { get; set; }

    public StepCost LastStep { get; private set; }

    public void Stop() => stop = true;

    public void Run()
    {
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        hangUp ??= PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        long last = Stopwatch.GetTimestamp();
        while (!Volatile.Read(ref stop) && !engine.QuitAsked && !window.CloseAsked)
        {
            // A game that plays by itself is drawn even when it is minimised, since it may take pictures.
            window.Rests = window.IsMinimized && FixedDelta == 0;
            TellPause();
            if (memory.IsShort())
                engine.RaiseLowMemory();
            long now = Stopwatch.GetTimestamp();
            float delta = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            if (delta > Clock.MaxDelta)
                engine.ForgetLostTime(); // the system may have held the program, as while its window is dragged

            StepCost before = StepCost.Now;
            engine.Step(FixedDelta > 0 ? FixedDelta : delta);
            LastStep = StepCost.Now.Since(before);
            int rate = window.IsMinimized ? PausedRate : Math.Clamp(Clock.TargetRate, 1, HighestRate);
            window.Show(rate);
            AfterFrame?.Invoke();
            Rest(now, 1.0 / rate);
        }
        engine.RaiseQuitting();
    }

    /// <summary>To be called when the game has saved all: <see cref="End"/> no longer waits for that.</summary>
    public void Dispose()
    {
        saved.Set();
        hangUp?.Dispose();
    }

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Volatile.Write(ref stop, true);
        // Windows ends the program when this returns, except after Ctrl-C.
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
            saved.Wait(MostMillisecondsToSave);
    }

    /// <summary>
    /// Notifies the game when the player leaves its window, and when he returns. A game that plays by itself has no
    /// player.
    /// </summary>
    void TellPause()
    {
        hadFocus |= window.HasFocus;
        bool isLeft = FixedDelta == 0 && (window.IsMinimized || (hadFocus && !window.HasFocus));
        if (isLeft == paused)
            return;

        paused = !paused;
        engine.RaisePaused(paused);
    }

    void Rest(long since, double seconds)
    {
        if (FixedDelta > 0)
            return;

        double left = seconds - Stopwatch.GetElapsedTime(since).TotalSeconds;
        if (left > 0)
            SDL.SDL3.SDL_DelayPrecise((ulong)(left * 1e9));
    }
}
