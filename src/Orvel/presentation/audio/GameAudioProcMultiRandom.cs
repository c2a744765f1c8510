using Vorn.Lua;

namespace Orvel;

/// <summary>Picks one of several parts at random, by their weights, and runs it.</summary>
[Script("OrvelAudio.GameAudioProcMultiRandom")]
public sealed class GameAudioProcMultiRandom : GameAudioProcBase
{
    /// <summary>The parts that were picked before, kept for reuse, by their index in the definition.</summary>
    GameAudioProcBase?[] made = [];

    /// <summary>The part that was picked; null if there was none to pick, or if its kind is unknown.</summary>
    public GameAudioProcBase? mChild;

    public override bool DoInit(GameAudioProcConf proc, GameAudioProcStartParams sp)
    {
        if (made.Length != proc.lstChild.Count || mConf != proc)
            made = new GameAudioProcBase?[proc.lstChild.Count];
        base.DoInit(proc, sp);
        int drawn = Draw(proc.lstChild);
        if (drawn >= 0)
            made[drawn] ??= NewProcFromConf(proc.lstChild[drawn]);
        mChild = drawn >= 0 ? made[drawn] : null;
        if (mChild == null)
            return false;

        sp.bIgnoreRandom = true;
        sp.nEventSessionID = GameAudioMgr.NewSession();
        return mChild.DoInit(mChild.mConf, sp);
    }

    static int Draw(List<GameAudioProcConf> parts)
    {
        float sum = 0;
        float upTo = 0;
        foreach (var part in parts)
            sum += part.fWeight;
        float wanted = sum * Rng.Value;
        for (int i = 0; i < parts.Count; i++)
        {
            upTo += parts[i].fWeight;
            if (wanted <= upTo)
                return i;
        }
        return -1;
    }

    public override void StartPlay()
    {
        if (mChild == null)
            return;

        mChild.TakeFrom(mStartParams);
        mChild.StartPlay();
    }

    public override void Update(float dt) => mChild?.Update(dt);

    public override void Interrupt(bool bForce, bool bImmediate) => mChild?.Interrupt(bForce, bImmediate);

    internal override bool EndRepeats() => mChild?.EndRepeats() ?? false;

    public override void Move(Vector3 pos)
    {
        base.Move(pos);
        mChild?.Move(pos);
    }

    public override void Stop() => mChild?.Stop();

    public override bool CheckRelease() => mChild?.CheckRelease() ?? true;
}
