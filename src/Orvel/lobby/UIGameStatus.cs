/*
 * Counts its own steps and, once more than updateInterval has passed on the real clock, writes the
 * count to txtFPS and starts again from zero.
 */
namespace Orvel;

/// <summary>Shows the frame rate, for developers.</summary>
public sealed class UIGameStatus : Component
{
    public static UIGameStatus? _inst;

    static UIGameStatus() => StaticState.Register(() => _inst = null);

    public UITextLocalize? txtFPS;
    public float updateInterval = 1;

    /// <summary>
    /// Clock.Real at the last write, from which the next interval is measured.
    /// </summary>
    [NotData]
    public float lastInterval;

    [NotData]
    public float frames;
    public string sNetworkBrief = "";

    public static UIGameStatus? Cur => _inst;

    /// <summary>Does nothing: the counter exists only where a template has one.</summary>
    public static void MakeSureUIExist() { }

    protected override void OnStep()
    {
        frames++;
        if (GameContext.mClient == null || Clock.Real <= lastInterval + updateInterval)
            return;

        // Writes the raw count, so it reads as frames per second with an interval of 1: 60 steps
        // give "fps=60".
        txtFPS.Write("fps=" + frames);
        lastInterval = Clock.Real;
        frames = 0;
    }

    protected override void OnRemoved()
    {
        // The comparison keeps the removal of one counter from clearing a reference to another.
        if (_inst == this)
            _inst = null;
    }
}
