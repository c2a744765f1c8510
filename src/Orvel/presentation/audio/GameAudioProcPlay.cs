using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Plays a file once, after a delay. <see cref="GameAudioProcConf.fWeight"/> may be the chance that it plays at all.
/// </summary>
[Script("OrvelAudio.GameAudioProcPlay")]
public sealed class GameAudioProcPlay : GameAudioProcBase
{
    bool lostDraw;

    public float fTime;

    /// <summary>Whether the file has been played, or will not be played at all.</summary>
    public bool bTriggered;

    /// <summary>Seconds that the sound lasts; 0 until it has begun, and when it has been cut.</summary>
    public float _fAudLen;

    public override bool DoInit(GameAudioProcConf proc, GameAudioProcStartParams sp)
    {
        base.DoInit(proc, sp);
        fTime = 0;
        _fAudLen = 0;
        lostDraw = !sp.bIgnoreRandom && Rng.Value > proc.fWeight;
        bTriggered = lostDraw;
        return !lostDraw;
    }

    public override void StartPlay()
    {
        if (lostDraw)
            return;

        bTriggered = false;
        PlayWhenDue(mConf.fDelay <= 0);
    }

    public override void Update(float dt)
    {
        fTime += dt;
        PlayWhenDue(fTime >= mConf.fDelay);
    }

    void PlayWhenDue(bool due)
    {
        if (bTriggered || !due)
            return;

        bTriggered = true;
        _fAudLen = Play();
    }

    public override void Stop() => bTriggered = true;

    public override void Interrupt(bool bForce, bool bImmediate)
    {
        Stop();
        if (CutSounds(bForce, bImmediate))
            _fAudLen = 0;
    }

    public override void Move(Vector3 pos)
    {
        base.Move(pos);
        GameAudioPlayer.GetCurrent()?.MoveAudSrc(this, pos);
    }

    public override bool CheckRelease() => bTriggered && (_fAudLen == 0 || fTime - mConf.fDelay >= _fAudLen);
}
