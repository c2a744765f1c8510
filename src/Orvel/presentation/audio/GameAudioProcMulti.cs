/*
 * Runs the child parts of one definition side by side, passing each call on to them. DoInit builds
 * or reuses the children and has to come before StartPlay, which hands them the current volume and
 * position. Update then drives them, and CheckRelease tells when they are done.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Runs several parts together.</summary>
[Script("OrvelAudio.GameAudioProcMulti")]
public sealed class GameAudioProcMulti : GameAudioProcBase
{
    public readonly List<GameAudioProcBase> lstProc = [];

    public override bool DoInit(GameAudioProcConf proc, GameAudioProcStartParams sp)
    {
        // NewProcFromConf has already set mConf on a new part, so only the empty list shows that
        // children are missing. The comparison must precede base.DoInit, which overwrites mConf.
        if (lstProc.Count == 0 || mConf != proc)
        {
            lstProc.Clear();
            foreach (var conf in proc.lstChild)
                if (NewProcFromConf(conf) is { } child)
                    lstProc.Add(child);
        }
        base.DoInit(proc, sp);
        bool any = false;
        // With || instead of |=, children after the first true would keep their old state.
        foreach (var child in lstProc)
            any |= child.DoInit(child.mConf, sp);
        return any;
    }

    public override void StartPlay()
    {
        foreach (var child in lstProc)
        {
            child.TakeFrom(mStartParams);
            child.StartPlay();
        }
    }

    public override void Update(float dt)
    {
        foreach (var child in lstProc)
            child.Update(dt);
    }

    public override void Interrupt(bool bForce, bool bImmediate)
    {
        foreach (var child in lstProc)
            child.Interrupt(bForce, bImmediate);
    }

    internal override bool EndRepeats()
    {
        bool any = false;
        foreach (var child in lstProc)
            any |= child.EndRepeats();
        return any;
    }

    public override void Move(Vector3 pos)
    {
        base.Move(pos);
        foreach (var child in lstProc)
            child.Move(pos);
    }

    public override void Stop()
    {
        foreach (var child in lstProc)
            child.Stop();
    }

    public override bool CheckRelease()
    {
        // One unfinished child holds back the release; with no children it is immediate.
        foreach (var child in lstProc)
            if (!child.CheckRelease())
                return false;
        return true;
    }
}
