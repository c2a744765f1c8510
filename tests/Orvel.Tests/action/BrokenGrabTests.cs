/*
 * Builds a small battle of five fighters from texts in memory, ties pairs of them together,
 * interrupts one partner and checks some seconds later what is left of the tie. Bind makes the
 * link through mGrab, mGrab2 or both, Interrupt breaks it, Seconds runs the frames, and AssertFree
 * or AssertDead judges the outcome. The matrix tests bind two pairs at once: in one the holder is
 * stepped before the victim, in the other after, so a release that works in only one order fails.
 */
namespace Orvel.Tests;

/// <summary>One character carries or holds another, and one of the two is interrupted.</summary>
public sealed class BrokenGrabTests : FightState
{
    /// <summary>
    /// The 3000 frames of act 350 keep a held victim in flight throughout a test, so the
    /// interruption ends the hold and not the end of the act.
    /// </summary>
    const string Acts = """
        <AnmType>
          <Anm id="171"><SubAct TimeRange="0,25" MoveMode="fall" StopOnEnd="0" StopOnGroundAndFall="1"/><SubAct TimeRange="35,45" IsLie="1"/></Anm>
          <Anm id="200"><SubAct TimeRange="0,50"/><ScriptCall frame="5" module="pub" function="HideStage"/></Anm>
          <Anm id="350"><SubAct TimeRange="0,3000" MoveMode="fly" StopOnEnd="0"/></Anm>
          <Anm id="351"><SubAct TimeRange="0,3000" MoveMode="fly" StopOnEnd="0"/></Anm>
        </AnmType>
        """;

    /// <summary>
    /// Ustate 7 has no StopCondition, unlike 5201, so a change of the victim's state is no reason
    /// for it to end. Whatever undoes the grab has to take it away.
    /// </summary>
    const string Ustates = """
        <Ustates>
          <Tags names="grab"/>
          <Ustate id="5201" Tags="grab"><Logic type="Grab"/><StopCondition StateChange="1"/></Ustate>
          <Ustate id="7" Tags="grab"><Logic type="Grab"/></Ustate>
          <Ustate id="8"><Logic type="Inv"/></Ustate>
        </Ustates>
        """;

    const string Hits = """
        <Root><HitProList>
          <HitPro id="1"><Damage Attack="1"/><HitProc type="Default" DestState="30"/></HitPro>
          <HitPro id="100101"><Damage Attack="0"/><HitProc type="Default" DestState="30"/></HitPro>
        </HitProList></Root>
        """;

    /// <summary>The hand is high above the ground, and whoever is carried lies on his back.</summary>
    const string Model = """
        { "name": "1051",
          "components": [ { "type": "PlayerModelInfo", "fRoleHeight": 1.8, "fRoleRadius": 0.3 } ],
          "nodes": [ { "name": "hand", "pos": [0, 2, 0], "euler": [90, 0, 0], "components": [ { "type": "ModelTagPoint", "sName": "Grab" } ] } ] }
        """;

    /// <summary>
    /// These four numbers name entries of the texts above: act 350, ustates 7 and 8, and hit 1.
    /// Change both places together.
    /// </summary>
    const int HeldAct = 350;
    const int HeldUstate = 7;
    const int Invincible = 8;
    const int Blow = 1;

    /// <summary>
    /// Carry lives in mGrab and Hold in mGrab2. AssertLoose looks at both, whichever was used.
    /// </summary>
    public enum Bond
    {
        Carry,
        Hold,

        /// <summary>Both at once, as scripts can do it: held by an act, in the holder's hand.</summary>
        Hug,
    }

    public enum Way
    {
        Hurt,
        KilledByAHit,
        WithoutHP,
        KilledByTheStage,
        SwitchedOff,
        Removed,
        BuiltAgain,
        Lifted,
    }

    // The roster steps them in this order.
    readonly PlayerObj hero;
    readonly PlayerObj friend;
    readonly PlayerObj enemy;
    readonly PlayerObj foe;
    readonly PlayerObj helper;

    public BrokenGrabTests()
        : base(
            ("RoleNPC", "idx\n5\tnpcp\t1\tcup\t\t\t\t\t105\t1051"),
            npcTexts[1],
            ("101", Acts),
            ("105", Acts),
            ("Ustate", Ustates),
            ("HitPro", Hits)
        )
    {
        // The bundle and the script hook are in place before Enter and the spawns, which need
        // them.
        WriteBundle("playermodel1051", ("1051.node.json", Model));
        SetNPCStrength(1);
        // The hook puts each NPC into team 2 as it is built, so enemy and foe stand against the
        // fighters of Teams.Own. Set after the spawns, it would miss them.
        Lua("On = {OnNPCBuild = function(fight, npc) npc:SetTeam(2) end}");
        Enter();
        hero = Fighter(1, Teams.Own);
        friend = Fighter(2, Teams.Own, new(4, 0, 0));
        enemy = fight.SpawnNPC(5, 1, 1, new(1, 0, 0), 0, null)!;
        foe = fight.SpawnNPC(5, 1, 1, new(5, 0, 0), 0, null)!;
        helper = Fighter(30001, Teams.Own, new(6, 0, 0));
        Frames(30);
    }

    /// <summary>
    /// Carry takes a single call. The other two put the victim into the long act 350 first and then
    /// link through mGrab2; Hug goes on to set both sides of the mGrab link by hand.
    /// </summary>
    static void Bind(Bond bond, PlayerObj holder, PlayerObj held)
    {
        if (bond == Bond.Carry)
        {
            holder.DoGrab(held, null);
            return;
        }
        held.SetAction(HeldAct, ActOverride.Always);
        holder.mGrab2!.GrabStartLink(held);
        if (bond == Bond.Hold)
            return;

        holder.mGrab!.GrabOther(held);
        held.mGrab!.GrabByOther(holder);
        // This is the held state that goes with the link made by hand; AssertLoose later expects
        // bBeGrabbed to be false again.
        held.mUstateMgr!.AddUstate(HeldUstate, 99, 1, 1, holder, null);
    }

    /// <summary>
    /// Applies one interruption to a character. The other one strikes the blow in KilledByAHit and
    /// does the lifting in Lifted; the remaining cases ignore him.
    /// </summary>
    void Interrupt(PlayerObj who, Way way, PlayerObj other)
    {
        switch (way)
        {
            case Way.Hurt:
                who.SetAction(ActIds.Hurt, ActOverride.Always);
                break;
            case Way.KilledByAHit:
                // With 0.01 HP left the one blow is deadly. The check after it stops the test if
                // the blow did not land, which would otherwise look like a failed release.
                who.SetHP(0.01f);
                fight.PlayerForceBehit(who, Blow, null, other, 1);
                Assert.True(who.IsHPZero);
                break;
            case Way.WithoutHP:
                // HP goes to 0 without any blow, so the holder has to be released without a hit to
                // start it.
                who.SetHP(0);
                break;
            case Way.KilledByTheStage:
                fight.InstantKill(who);
                break;
            case Way.SwitchedOff:
                who.Node.Active = false;
                break;
            case Way.Removed:
                fight.InstantKillQuiet(who);
                break;
            case Way.BuiltAgain:
                who.mOwner.SetDirty();
                break;
            case Way.Lifted:
                other.DoGrab(who, null);
                break;
        }
    }

    /// <summary>
    /// Twenty frames of 0.05 make a second, so Seconds(3) runs 60 frames.
    /// </summary>
    void Seconds(int seconds) => Frames(seconds * 20, 0.05f);

    /// <summary>No link to another character is left, and the character is upright and on the ground.</summary>
    static void AssertLoose(PlayerObj who)
    {
        var (carry, hold) = (who.mGrab!, who.mGrab2!);
        Assert.Equal(
            (null, null, null, null),
            (carry.plGrabbing, carry.plGrabBy, hold.plActGrabbing, hold.plActGrabbed)
        );
        Assert.False(who.mUstateMgr!.mUstateAttr.bBeGrabbed);
        Assert.NotEqual(PlayerDef.GRAB_PLAYER_ACTTYPE, who.cls);
        Assert.InRange(who.GetPos().Y, -0.01f, 0.1f);
        // Someone still lying as the hand holds him, turned by 90 degrees, would have an up vector
        // with a Y of 0.
        Assert.Equal(1, who.Node.Up.Y, 3);
    }

    /// <summary>
    /// Goes further than AssertLoose: the character must stand and accept act 200 under
    /// ActOverride.WhenUnhurt, which a left-over hurt state would refuse.
    /// </summary>
    static void AssertFree(PlayerObj who)
    {
        AssertLoose(who);
        Assert.Equal(ePlayerState.stand, (ePlayerState)who.GetState());
        Assert.True(who.SetAction(200, ActOverride.WhenUnhurt));
        Assert.Equal(200, who.GetAction());
    }

    /// <summary>
    /// A dead character must be loose as well, and his death must have been announced, not just his
    /// HP gone.
    /// </summary>
    static void AssertDead(PlayerObj who)
    {
        AssertLoose(who);
        Assert.Equal((ePlayerState.deadlie, true), ((ePlayerState)who.GetState(), who.bAlreadyNotifyDead));
    }

    public static MatrixTheoryData<Bond, Way> Holders => new(Enum.GetValues<Bond>(), Enum.GetValues<Way>());

    /// <summary>
    /// WithoutHP is left out because a victim without HP stays in the grab, as the test of lost HP
    /// further down expects.
    /// </summary>
    public static MatrixTheoryData<Bond, Way> Held =>
        new(
            Enum.GetValues<Bond>(),
            [Way.KilledByAHit, Way.KilledByTheStage, Way.SwitchedOff, Way.Removed, Way.BuiltAgain, Way.Lifted]
        );

    [Theory]
    [MemberData(nameof(Holders))]
    public void Whoever_is_held_is_free_once_the_holder_is_interrupted(Bond bond, Way way)
    {
        Bind(bond, hero, enemy);
        Bind(bond, foe, friend);
        Seconds(1);
        // In the Lifted case foe picks up hero while he still has friend, and then helper picks up
        // foe, so the interruptions form a chain. The two victims at its ends must come free all
        // the same.
        Interrupt(hero, way, foe);
        Interrupt(foe, way, helper);
        Seconds(3);
        AssertFree(enemy);
        AssertFree(friend);
    }

    [Theory]
    [MemberData(nameof(Held))]
    public void A_holder_is_free_once_the_victim_is_interrupted(Bond bond, Way way)
    {
        Bind(bond, hero, enemy);
        Bind(bond, helper, foe);
        Seconds(1);
        Interrupt(enemy, way, friend);
        Interrupt(foe, way, friend);
        Seconds(3);
        AssertFree(hero);
        AssertFree(helper);
        // Only the deadly ways settle what becomes of the victims. In the Lifted case, for one,
        // friend has taken them, so they are not expected to stand free.
        if (way is Way.KilledByAHit or Way.KilledByTheStage)
        {
            AssertDead(enemy);
            AssertDead(foe);
        }
    }

    [Fact]
    public void A_body_does_not_make_its_carrier_drop_the_next_one()
    {
        hero.DoGrab(enemy, null);
        Seconds(1);
        // The carried enemy dies, and one second later hero takes up foe. Clearing away the dead
        // one must end only his own link, so hero has to be carrying foe another second later.
        Interrupt(enemy, Way.KilledByAHit, friend);
        Seconds(1);
        hero.DoGrab(foe, null);
        Seconds(1);
        Assert.Equal((foe, ActIds.Carried), (hero.mGrab!.plGrabbing, foe.GetAction()));
    }

    [Fact]
    public void A_holder_who_hides_the_stage_for_a_moment_does_not_let_go()
    {
        // Act 200 reaches this function through its ScriptCall at frame 5, so the function has to
        // exist before hero starts that act.
        Lua("RolePubAct = {HideStage = function() Battle.Cur:GetScene():SetSceneActive(false) end}");
        Bind(Bond.Hug, hero, enemy);
        hero.SetAction(200, ActOverride.Always);
        Seconds(1);
        // Hero is not live because the scene was switched off, not his own node. SwitchedOff sets
        // Node.Active of the holder himself and does end the grab, so the two must be told apart.
        Assert.False(hero.Node.IsLive);
        fight.mGameScene!.SetSceneActive(true);
        Seconds(1);
        Assert.Equal((enemy, enemy), (hero.mGrab!.plGrabbing, hero.mGrab2!.plActGrabbing));
    }

    [Theory]
    [MemberData(nameof(Holders))]
    public void Whoever_loses_all_HP_in_a_grab_dies_when_it_ends(Bond bond, Way way)
    {
        Bind(bond, hero, enemy);
        Bind(bond, foe, friend);
        Seconds(1);
        enemy.SetHP(0);
        friend.SetHP(0);
        Seconds(1);
        // While the grab lasts, a victim with 0 HP is not yet reported dead. The death is due only
        // when the holder is interrupted.
        Assert.Equal((false, false), (enemy.bAlreadyNotifyDead, friend.bAlreadyNotifyDead));
        Interrupt(hero, way, foe);
        Interrupt(foe, way, helper);
        Seconds(3);
        AssertDead(enemy);
        AssertDead(friend);
    }

    [Theory]
    [InlineData("super armour")]
    [InlineData("invincible")]
    [InlineData("of the same team")]
    public void Whoever_does_not_feel_being_dropped_falls_all_the_same(string why)
    {
        // Each case gives the victim a reason to show no reaction to being dropped. The fall to
        // the ground must not depend on that reaction, or he would stay at the height of the hand.
        hero.DoGrab(enemy, null);
        Frames(10);
        enemy.mAttr!.bBati = why == "super armour";
        if (why == "invincible")
            enemy.mUstateMgr!.AddUstate(Invincible, 99, 1, 1, null, null);
        // The team changes only after the grab, when enemy is already being carried.
        if (why == "of the same team")
            enemy.SetTeam(Teams.Own, false);
        hero.SetAction(ActIds.Hurt, ActOverride.Always);
        Seconds(3);
        AssertFree(enemy);
    }
}
