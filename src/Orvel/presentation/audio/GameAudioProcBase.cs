using Vorn.Lua;

namespace Orvel;

/// <summary>A running part of an audio event.</summary>
[Script("OrvelAudio.GameAudioProcBase")]
public class GameAudioProcBase
{
    public GameAudioProcConf mConf = null!;
    public GameAudioProcStartParams mStartParams;

    /// <summary>Prepares the part for a start; false when it will stay silent.</summary>
    public virtual bool DoInit(GameAudioProcConf proc, GameAudioProcStartParams sp)
    {
        mConf = proc;
        mStartParams = sp;
        return true;
    }

    public virtual void Update(float dt) { }

    /// <summary>
    /// Starts no more sounds. Those that already play go on, unless <paramref name="bForce"/> is set or
    /// <see cref="GameAudioPlayParams.nInterrupt"/> is 1.
    /// </summary>
    public virtual void Interrupt(bool bForce, bool bImmediate) { }

    /// <summary>
    /// Stops this part if it repeats, or the repeating parts below it; all others go on. False if none was repeating.
    /// </summary>
    internal virtual bool EndRepeats() => false;

    /// <summary>
    /// Moves the position from which the part sounds, also for the sounds that it starts later. A "repeat" part does
    /// not move.
    /// </summary>
    public virtual void Move(Vector3 pos) => mStartParams.vEmitPos = pos;

    public virtual void Stop() { }

    public virtual void StartPlay() { }

    /// <summary>Whether this part has finished and can be released.</summary>
    public virtual bool CheckRelease() => true;

    /// <summary>
    /// A part of the kind that the definition names; null for an unknown <see cref="eGameAudioProcMode"/>.
    /// </summary>
    public static GameAudioProcBase? NewProcFromConf(GameAudioProcConf? conf) =>
        (eGameAudioProcMode?)conf?.nMode switch
        {
            eGameAudioProcMode.play => new GameAudioProcPlay { mConf = conf! },
            eGameAudioProcMode.random => new GameAudioProcMultiRandom { mConf = conf! },
            eGameAudioProcMode.multi => new GameAudioProcMulti { mConf = conf! },
            eGameAudioProcMode.repeat => new GameAudioProcRepeat { mConf = conf! },
            _ => null,
        };

    /// <summary>
    /// Returns <paramref name="before"/> if it was made for this definition, or else a new part. Battles trigger the
    /// same events again and again, so most parts are reused.
    /// </summary>
    internal static GameAudioProcBase? For(GameAudioProcBase? before, GameAudioProcConf? conf) =>
        before != null && before.mConf == conf ? before : NewProcFromConf(conf);

    /// <summary>
    /// Takes volume, position and distance fade from the parent part or the event. The part keeps its own session and
    /// random pick.
    /// </summary>
    internal void TakeFrom(in GameAudioProcStartParams above)
    {
        mStartParams.fStr = above.fStr;
        mStartParams.bDistanceFade = above.bDistanceFade;
        mStartParams.vEmitPos = above.vEmitPos;
    }

    /// <summary>Plays the part's file and gives its length in seconds; 0 when nothing began to sound.</summary>
    protected float Play()
    {
        float length = 0;
        GameAudioPlayer.GetCurrent()?.PlayByEventProcConf(this, out length);
        return length;
    }

    /// <summary>
    /// Ends the part's sounds if <paramref name="bForce"/> or the definition asks for it. False when they go on.
    /// </summary>
    protected bool CutSounds(bool bForce, bool bImmediate)
    {
        if (!bForce && !mConf.mParams.IsCutWithEvent)
            return false;

        GameAudioPlayer.GetCurrent()?.InterruptBySessionID(mStartParams.nEventSessionID, bImmediate);
        return true;
    }
}
