/*
 * Builds a hero by hand, plays ten steps and ends in Assert.Fail on purpose, so that the failure
 * message carries the trace.
 */
namespace Orvel.Tests;
public class Dbg : Arena
{
    [Fact]
    public void X()
    {
        var text = new System.Text.StringBuilder();
        // Hero would play 20 steps before returning, and the trace would miss the start.
        var hero = new PlayerMajor(Role(1), mode) { vInitPos = default };
        hero.Build();
        var pl = hero.mPlayerObj!;
        pl.mInput = new PlayerInput(pl);
        void P(string s) => text.AppendLine($"{s} st={pl.GetState()} act={pl.GetAction()} pos={pl.GetPos()} ground={pl.mCharCtrl!.isGrounded} vel={pl.mCharCtrl.vVelocity} anm={pl.mStateMgr!.sCurAnmName} f={pl.mStateMgr.fCurAnmFrame} live={pl.IsLive} ctrl={pl.mCharCtrl._controller?.IsLive} dt={pl.mActTiming!.fTimeDeltaOutput} layers={pl.mCharCtrl.GroundLayers} frame={pl.GetTimeLine()?.fCurFrame}");
        P("built");
        for (int i = 0; i < 10; i++) { Step(pl, 1); P("s" + i); }
        foreach (var e in log.Errors.Concat(log.Warnings)) text.AppendLine(e);
        Assert.Fail(text.ToString());
    }
}
