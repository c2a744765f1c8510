/*
 * Runs entrance and death effects on one hero, from two small XML records that the base class is
 * given. The born tests attach a PlayerBornEffect, start it with Init and let engine steps drive
 * it, while the death tests call DoUpdate on a PlayerDieEffect themselves, so that they control
 * its frames. The constructor makes the fight both the global mode and the parent mode of the
 * hero's owner; pausing that fight must hold the entrance.
 */
namespace Orvel.Tests;

/// <summary>How NPCs come into a fight and leave it.</summary>
public class BornDieTests : EffectStage
{
    /// <summary>
    /// The odd entries are there on purpose: a second "drop" without attributes, which must not
    /// replace the first, a scale of two numbers, and a waitstate that is no number.
    /// </summary>
    const string Born = """
        <Root><CurveData name="arc" scale="1,2,1"><pt xyz="0,3,0"/><pt xyz="1,1,0"/></CurveData><CurveData name="flat" scale="2,2"><pt xyz="5,5,5"/></CurveData>
          <BornEffect name="drop" offsetstart="1,0,0"><Curve name="arc" duration="0.4"/><Player delay="0.2" name="m" waitstate="100"/><Effect file="dust" bonetag="x"/><EndSound event="thud"/></BornEffect>
          <BornEffect name="drop"/><BornEffect name="odd"><Player waitstate="x" appearstate="100"/></BornEffect></Root>
        """;
    /// <summary>
    /// "burst" waits for the body to lie and has one effect on a tag point that the model lacks;
    /// "quick" has no Delay at all.
    /// </summary>
    const string Die = """
        <Root><DieEffect name="burst" canhit="0"><Delay type="DeadLie" disappear_frame="10"/><Effect frame="0" file="dust" bonetag="Nowhere"/>
            <Effect frame="5" file="dust" bonetag="Chest"/><MEffect frame="5" file="fade"/><Audio event="crack"/></DieEffect>
          <DieEffect name="quick" canhit="1"/></Root>
        """;

    readonly Battle fight = new(null);
    readonly PlayerObj hero;

    public BornDieTests()
        : base(("BornEffect", Born), ("DieEffect", Die))
    {
        Templates(("dust", Effect("EfObj")), ("fade", Effect("EfPlayerModelMtrlEff", """, "mType": "dissolve" """)));
        hero = Hero(at: new(5, 0, 0));
        fight.mGameScene = mode.mGameScene;
        GameContext.mCurGameMode = hero.mOwner.mParentMode = fight;
        // The burst test counts the children of this shared container, so it has to exist
        // beforehand.
        fight._EnsurePubEffectRoot();
    }

    [Fact]
    public void Born_effects_and_their_curves_are_read_with_defaults()
    {
        var conf = PlayerBornEffectConfMgr.Instance.GetBornEffConf("drop")!;
        Assert.Equal("arc", conf.curve);
        Assert.Equal(0.4f, conf.curve_duration);
        // The record gives only a waitstate, so 150 is the default of the appearstate.
        Assert.Equal(150, conf.modeleff.nAppearState);
        Assert.Equal(1f, conf.EndSound.vol);
        // Points are multiplied by the scale: 3 × 2 gives 6. The scale "2,2" of "flat" has too few
        // numbers and counts as 1, so its point stays at 5.
        Assert.Equal(new(0, 6, 0), PlayerBornEffectConfMgr.Instance.GetCurve("arc")!.FirstPos());
        Assert.Equal(new(5), PlayerBornEffectConfMgr.Instance.GetCurve("flat")!.FirstPos());
        // The unreadable waitstate becomes 0 and is logged, and the appearstate beside it is still
        // read.
        Assert.Equal(
            (0, 100),
            (
                PlayerBornEffectConfMgr.Instance.GetBornEffConf("odd")!.modeleff.nWaitState,
                PlayerBornEffectConfMgr.Instance.GetBornEffConf("odd")!.modeleff.nAppearState
            )
        );
        Assert.Null(PlayerBornEffectConfMgr.Instance.GetBornEffConf(""));
        Assert.Contains(log.Errors, line => line.Contains("waitstate"));
    }

    [Fact]
    public void A_character_appears_and_glides_to_its_place()
    {
        var conf = PlayerBornEffectConfMgr.Instance.GetBornEffConf("drop")!;
        var born = hero.Node.Add<PlayerBornEffect>();
        var place = hero.GetPos();
        born.Init(conf);
        // Init itself hides the model and moves the hero to offsetstart (1, 0, 0) plus the first
        // curve point (0, 6, 0).
        Assert.Equal((place + new Vector3(1, 6, 0), false), (hero.GetPos(), hero.mModel!.Node.Active));
        engine.Step(0.1f);
        born.StartEffect(conf);
        Assert.False(hero.mModel.Node.Active);
        for (int i = 0; i < 3; i++)
            engine.Step(0.1f);
        Assert.True(hero.mModel.Node.Active);
        // The scaled curve falls from a height of 6 to 2, so after 0.3 s the hero is between them.
        // He ends at his own place, not at the curve's last point.
        Assert.InRange(hero.GetPos().Y, 2, 5.9f);
        for (int i = 0; i < 4; i++)
            engine.Step(0.1f);
        Assert.Equal((place, false), (hero.GetPos(), born.IsAlive()));
    }

    [Fact]
    public void Whoever_is_killed_before_the_entrance_shows_him_stays_dead()
    {
        hero.Node.Add<PlayerBornEffect>().Init(PlayerBornEffectConfMgr.Instance.GetBornEffConf("drop"));
        hero.SetHP(0);
        hero.SetAction(ActIds.Die, ActOverride.Always);
        // One second outlasts the delay of 0.2 s. Showing the model must not put the waitstate 100
        // in place of the death act.
        for (int i = 0; i < 10; i++)
            engine.Step(0.1f);
        Assert.Equal((ActIds.Die, true), (hero.GetAction(), hero.mModel!.Node.Active));
    }

    [Fact]
    public void A_born_effect_waits_while_the_battle_is_paused()
    {
        var born = hero.Node.Add<PlayerBornEffect>();
        var place = hero.GetPos();
        born.Init(PlayerBornEffectConfMgr.Instance.GetBornEffConf("drop"));
        // A second is longer than the delay and the curve together (0.6 s), so an effect that
        // ignored the pause would be over.
        void Second()
        {
            for (int i = 0; i < 10; i++)
                engine.Step(0.1f);
        }
        fight.SetPauseAll(true);
        Second();
        Assert.False(hero.mModel!.Node.Active);
        fight.SetPauseAll(false);
        for (int i = 0; i < 3; i++)
            engine.Step(0.1f);
        fight.SetPauseAll(true);
        var onTheWay = hero.GetPos();
        Second();
        Assert.True(hero.mModel.Node.Active && onTheWay != place);
        Assert.Equal(onTheWay, hero.GetPos());
        fight.SetPauseAll(false);
        Second();
        Assert.Equal((place, false), (hero.GetPos(), born.IsAlive()));
    }

    [Fact]
    public void A_born_effect_that_restarts_without_a_record_shows_the_model()
    {
        var born = hero.Node.Add<PlayerBornEffect>();
        born.Init(PlayerBornEffectConfMgr.Instance.GetBornEffConf("drop"));
        // Init has hidden the model; without a record nothing else would show it again.
        born.StartEffect(null);
        Assert.True(hero.mModel!.Node.Active);
    }

    [Fact]
    public void A_death_effect_bursts_once_the_body_lies()
    {
        var death = hero.Node.Add<PlayerDieEffect>();
        death.DoInit(hero, "burst");
        Assert.False(death.CanBeHit());
        death.DoUpdate(1);
        Assert.Equal(PlayerDieEffect.eStatus.fly, death.mStatus);
        hero.mStateMgr!.SetStateByParam(330);
        // This long update only begins the burst. If its second counted as burst time, frame 5
        // would already be past in the next check.
        death.DoUpdate(1);
        death.DoUpdate(0.1f); // frames 0 to 4, without the effects of frame 5
        Assert.Equal((PlayerDieEffect.eStatus.burst, 0), (death.mStatus, fight.mPubEffContainer!.Node.ChildCount));
        death.DoUpdate(0);
        death.DoUpdate(0.05f);
        var dust = fight.mPubEffContainer.Node.Child(0);
        Assert.Equal(
            ("dust", hero.mModel!.GetTagPointByName("Chest")!.Node),
            (dust.Name, dust.Get<FollowFly>()!.trFollow)
        );
        Assert.True(hero.mActEffectMgr!.FindEffectByName("fade", false)!.IsAlive());
        // Five frames took 0.1 s, so one takes 0.02 s, and the 0.2 s up to here reach
        // disappear_frame 10.
        death.DoUpdate(0.05f);
        engine.Step(Frame);
        Assert.False(hero.IsAlive());
    }

    [Fact]
    public void An_unknown_death_effect_does_nothing()
    {
        var death = hero.Node.Add<PlayerDieEffect>();
        death.DoInit(hero, "nothing");
        death.DoUpdate(1);
        // A name without a record leaves the effect idle: the hero can still be hit, and updates
        // do not change the status.
        Assert.Equal((true, null, PlayerDieEffect.eStatus.fly), (death.CanBeHit(), death._CurConfName, death.mStatus));
    }

    [Fact]
    public void A_death_effect_without_a_delay_removes_the_body_at_once()
    {
        var death = hero.Node.Add<PlayerDieEffect>();
        death.DoInit(hero, "quick");
        // No state is set on the hero here: without a Delay the effect does not wait for the body
        // to lie.
        death.DoUpdate(0.02f);
        death.DoUpdate(0.02f);
        Assert.Equal((true, PlayerDieEffect.eStatus.disappeared), (death.CanBeHit(), death.mStatus));
    }
}
