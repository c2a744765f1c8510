/*
 * Adds up frame time in Update and plays the sound whenever the sum reaches the configured
 * interval, until Stop, directly or through Interrupt or EndRepeats, sets the flag that
 * CheckRelease reports.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Plays a file again and again until it is stopped.</summary>
[Script("OrvelAudio.GameAudioProcRepeat")]
public sealed class GameAudioProcRepeat : GameAudioProcBase
{
    const float LongAgo = 999;

    public float fTimeSinceLastTrigger;
    public bool bStopped;

    public override bool DoInit(GameAudioProcConf proc, GameAudioProcStartParams sp)
    {
        // Starts the sum high, so the first Update plays at once for intervals up to 999.
        fTimeSinceLastTrigger = LongAgo;
        bStopped = false;
        return base.DoInit(proc, sp);
    }

    public override void Update(float dt)
    {
        if (bStopped)
            return;

        fTimeSinceLastTrigger += dt;
        if (fTimeSinceLastTrigger < mConf.fInterval)
            return;

        Play();
        // Drops the surplus: interval 1 with steps of 0.4 plays every 1.2.
        fTimeSinceLastTrigger = 0;
    }

    /// <summary>Does nothing: the sound stays where its event began.</summary>
    public override void Move(Vector3 pos) { }

    public override void Stop() => bStopped = true;

    public override void Interrupt(bool bForce, bool bImmediate)
    {
        Stop();
        CutSounds(bForce, bImmediate);
    }

    internal override bool EndRepeats()
    {
        // Read before Interrupt, which sets bStopped.
        bool repeats = !bStopped;
        Interrupt(false, false);
        return repeats;
    }

    public override bool CheckRelease() => bStopped;
}
