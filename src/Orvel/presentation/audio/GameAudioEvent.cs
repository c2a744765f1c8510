using Vorn.Lua;

namespace Orvel;

/// <summary>An audio event that was triggered.</summary>
[Script("OrvelAudio.GameAudioEvent")]
public sealed class GameAudioEvent(GameAudioEventConf? conf)
{
    public GameAudioEventStartParams mStartParams;
    public GameAudioEventConf? mConf = conf;

    /// <summary>
    /// The running part that was made from <see cref="GameAudioEventConf.proc"/>; null if that is missing or of an
    /// unknown kind.
    /// </summary>
    public GameAudioProcBase? mProc;

    /// <summary>The event's name without the prefix of its group.</summary>
    public string ID => mConf?.sID ?? "";

    /// <summary>Prepares the event for a start, with new random picks.</summary>
    public void ReInit()
    {
        mProc = GameAudioProcBase.For(mProc, mConf?.proc);
        mProc?.DoInit(mProc.mConf, ForProc(GameAudioMgr.NewSession()));
    }

    GameAudioProcStartParams ForProc(int session) =>
        new()
        {
            fStr = mStartParams.str,
            nEventSessionID = session,
            bDistanceFade = mStartParams.bDistanceFade,
            vEmitPos = mStartParams.vEmitPos,
        };

    public void StartPlay()
    {
        if (mProc == null)
            return;

        mProc.TakeFrom(ForProc(0));
        mProc.StartPlay();
    }

    public void DoUpdate(float dt) => mProc?.Update(dt);

    public void Interrupt(bool bForce, bool bImmediate) => mProc?.Interrupt(bForce, bImmediate);

    public void Move(Vector3 pos) => mProc?.Move(pos);

    public void Stop() => mProc?.Stop();

    public bool CheckRelease() => mProc?.CheckRelease() ?? true;

    public void SetTag(string? tag) => mStartParams.tag = tag;

    public override string ToString() => $"{ID},{mStartParams.tag}";
}
