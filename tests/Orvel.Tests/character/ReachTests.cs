/*
 * Checks how PlayerStateRangeMgr works out the reach of an act from the attack boxes in its
 * configuration, and what it answers for acts without boxes or without an entry.
 */
namespace Orvel.Tests;

public class ReachTests : CleanState
{
    const string Acts = """
        <AnmType><Anm id="200">
          <AttackBox TimeRange="1,2"><Box Min="-1,0,-0.5" Max="1,2,2"/></AttackBox><AttackBox TimeRange="3,4"><Box Min="-1,0,0" Max="1.5,2,1"/></AttackBox>
          <StateSwitch TimeRange="18,24" DestStateParam="110"><Input MoveKey="any"/></StateSwitch><Bati TimeRange="0,9"/>
        </Anm><Anm id="210"/></AnmType>
        """;

    [Fact]
    public void The_boxes_of_an_act_tell_how_far_it_reaches()
    {
        FillConfig(("106", Acts));
        // The range counts its X along the Z of the boxes: 2 is their furthest Z, and with a
        // quarter more for each of two boxes it becomes 3.125. Its Z is their greatest X, 1.5.
        var punch = PlayerStateRangeMgr.Instance.GetRangeForPlayer(106, 200);
        // The reach ahead is a quarter more for each box.
        Assert.Equal((0.5f, 2 * 1.25f * 1.25f, 1.5f), (punch.fInnerX, punch.fRx, punch.fRz));
        Assert.Equal(MathF.Sqrt(2), punch.fWeight);
        Assert.True(punch.bBati);
        Assert.False(punch.bShoot);
        Assert.Equal(18, punch.fSwitchMoveFrame);
        Assert.Same(punch, PlayerStateRangeMgr.Instance.GetRangeForPlayer(106, 200));

        var harmless = PlayerStateRangeMgr.Instance.GetRangeForPlayer(106, 210);
        Assert.Equal((0f, 0f), (harmless.fRx, harmless.fRz));
        Assert.Equal(1, harmless.fWeight);
        // Without a switch that a move key triggers, the frame is 9999, which no comparison with a
        // real frame of an act reaches.
        Assert.Equal(9999, harmless.fSwitchMoveFrame);
        var unknown = PlayerStateRangeMgr.Instance.GetRangeForPlayer(106, 999);
        // An act that is not configured gets a reach of 2, unlike a configured one without boxes,
        // which has none.
        Assert.Equal((2f, 2f), (unknown.fRx, unknown.fRz));
    }
}
