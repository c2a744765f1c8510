/*
 * Builds a bare character without a battle and gives tests one timeline to drive. Play loads the
 * act text as base group 100, creates the states from it and starts the timeline of the wanted
 * state; Step then advances it.
 */
namespace Orvel.Tests;

/// <summary>One character whose acts a test writes itself and steps by hand.</summary>
public abstract class ActStage : CleanState
{
    protected readonly PlayerObj player;
    protected readonly PlayerStateMgr states;

    protected ActStage()
    {
        player = NewPlayer(1, 1);
        states = player.mStateMgr!;
    }

    protected static PlayerObj NewPlayer(long id, int team)
    {
        var pl = new Node($"player{id}").Add<PlayerObj>();
        pl.mOwner = new() { lID = id, mPlayerObj = pl };
        pl.mAttr = new(pl);
        pl.mAttr.SetHPToMax();
        pl.mActTiming = new(pl);
        pl.mUstateMgr = new(pl);
        pl.mStateMgr = new(pl);
        pl.SetTeam(team, false);
        return pl;
    }

    /// <summary>A timeline that has begun the act; frames are counted at 50 a second.</summary>
    protected PlayerActTimeLine Play(
        string act,
        ePlayerState state = ePlayerState.stand,
        PlayerStateStartParam with = default
    )
    {
        FillConfig(("100", $"<AnmType>{act}</AnmType>"));
        states.mActConfGroupBase = PlayerActConfMgr.Instance.PreloadActConf("100", true);
        states._CreateStates();
        // Taken after _CreateStates, which has to see the new group first.
        var timeline = states.arStateList[(int)state]!.mTimeLine;
        with.nState = (int)state;
        // Without a requested act the state's default is used, ten times its number: state 20
        // starts act 200.
        if (with.nStateParam == 0)
            with.nStateParam = with.nState * 10;
        Assert.True(timeline.Start(with));
        return timeline;
    }

    /// <summary>
    /// Converts frames to seconds: 5 frames are 0.1.
    /// </summary>
    protected static void Step(PlayerActTimeLine timeline, float frames) => timeline.UpdateFrame(frames / 50);
}
