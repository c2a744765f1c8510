/*
 * Steps pets through the states that a small XML text describes and checks their events, their
 * following and their end. The constructor enters a fight, makes the hero who owns the pets and
 * loads scripts that note each call. Pet makes a pet of a given number for that hero, and Step
 * moves it on by logic and then visuals, as its owner would. Told returns the notes made since it
 * was last asked, so a test can tell in which step a call came.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Pets as their frames describe them, stepped as their owner steps them.</summary>
public class PetTests : FightState
{
    /// <summary>
    /// Some of this is wrong on purpose: number 900 stands there twice, and state 203 has a frame,
    /// a ShootID and an Offset that cannot be read. Pet 901 has no Track, so it never follows and
    /// suits tests of other motion.
    /// </summary>
    const string Pets = """
        <PetActs>
          <PetAct id="900">
            <Track beginfollowdist="3" followdist="2" speedmax="6" accelerate="12" brakedist="2" blinkdist="15"/>
            <State id="100" frame="100"/><State id="110"/><State id="120" frame="60"/>
            <State id="200" frame="30" stickground="1">
              <ScriptCall function="First"/><ScriptCall frame="5" function="Fifth" param="n=2i"/><ScriptCall frame="30" function="Never"/>
              <Group><ScriptCall frame="8" module="pub" function="Shared"/></Group>
              <Hide TimeRange="5,12"/><Hide TimeRange="19"/>
            </State>
            <State id="201" frame="30"><StateSwitch frame="4" DestState="200"/><StateSwitch frame="4" DestState="202" ScriptFunction="Switched"/></State>
            <State id="202" frame="10"><SkUstate frame="2" id="1"/><CamShake frame="0" Dir="1,0,0" Duration="1"/><Effect frame="2" Effect="glow" bind="Top"/></State>
            <State id="203" frame="x"><Shoot ShootID="many" Offset="1,2" Dir="0,0,1"/></State>
          </PetAct>
          <PetAct id="900"/><PetAct id="901"><State id="100" frame="10"/><State id="110"/></PetAct>
        </PetActs>
        """;

    readonly PlayerObj hero;

    public PetTests()
        : base(("PetAct", Pets), ("Ustate", """<UstateConfig><Ustate id="2"/></UstateConfig>"""))
    {
        Enter();
        hero = Fighter(10, 1);
        // The metatable answers to any function name with one that notes the name and the
        // parameter n, or 0 without it. So First becomes First0, and Fifth with n=2i becomes
        // Fifth2. Shared notes the number of the current state instead.
        Lua(
            """
            PetPub = {Shared = function(pet, fps) told[#told + 1] = "shared" .. pet.mCurState.mConf.idx end}
            Pet900 = setmetatable({}, {__index = function(_, name) return function(self, fps) told[#told + 1] = name .. (fps and fps:GetI("n", 0) or "") end end})
            Pet900.new = function(pet) return {mt = Pet900} end
            """
        );
        // Empties the notes, so that a test sees only its own calls.
        Told();
    }

    /// <summary>
    /// The position is set after Init, so it is where the pet stands when its first step begins.
    /// </summary>
    PetObj Pet(int id = 900, Vector3 at = default)
    {
        var pet = new Node("pet").Add<PetObj>();
        pet.Init(
            new()
            {
                idx = id,
                skdetail = new() { sActUstate = "1,5;2,5" },
            },
            hero
        );
        pet.SetPos(at);
        return pet;
    }

    /// <summary>
    /// One step of 0.02 s is one frame of a state, so the count of steps can be compared with the
    /// frame numbers in the text.
    /// </summary>
    static void Step(PetObj pet, int frames, float dt = 0.02f)
    {
        for (int i = 0; i < frames; i++)
        {
            pet.DoUpdateLogic(dt);
            pet.DoUpdateVisual(dt);
        }
    }

    /// <summary>
    /// Each bad value falls back alone: frame x becomes 0, many becomes 0, and an Offset of two
    /// numbers becomes zero, while the good Dir beside them is kept. The shot's missing frame is
    /// 0.1. Seven states also show that the empty second pet 900 did not replace the first.
    /// </summary>
    [Fact]
    public void A_wrong_value_in_a_pets_text_becomes_its_default_and_is_logged()
    {
        var pet = PetConfMgr.Instance.GetPetConf(900)!;
        var state = pet.lstStateConf[^1];
        Assert.Equal(7, pet.lstStateConf.Count);
        Assert.Equal(203, state.idx);
        Assert.Equal(0f, state.frame);
        Assert.Equal(0.1f, state.lstShoot[0].frame);
        Assert.Equal(0, state.lstShoot[0].shoot);
        Assert.Equal(Vector3.Zero, state.lstShoot[0].vOffset);
        Assert.Equal(Vector3.UnitZ, state.lstShoot[0].vDir);
        Assert.Contains(log.Errors, line => line.Contains("ShootID=\"many\""));
    }

    [Fact]
    public void A_second_pet_of_one_number_is_logged()
    {
        Assert.NotNull(PetConfMgr.Instance.GetPetConf(900));
        Assert.Contains(log.Errors, line => line.Contains("more than one pet 900"));
    }

    /// <summary>
    /// The text breaks off after its first tag, so parsing fails; the very same object must still
    /// be found afterwards.
    /// </summary>
    [Fact]
    public void A_text_of_pets_that_is_no_XML_changes_nothing()
    {
        var pet = PetConfMgr.Instance.GetPetConf(900)!;
        FillConfig(("PetAct", "<PetActs><PetAct id='1'>"));
        PetConfMgr.Instance.ReloadConf();
        Assert.Same(pet, PetConfMgr.Instance.GetPetConf(900));
    }

    /// <summary>
    /// Step n ends at frame 2n. Fifth, due at 5, comes in step 3, and Shared, due at 8, in step 4.
    /// Hiding from 5 to 12 covers the ends at 6, 8 and 10, but not 12; the range of the single
    /// number 19 hides only the step that ends at 20. Frame 30 ends the state in step 15, so Never
    /// is not called.
    /// </summary>
    [Fact]
    public void Events_of_a_pets_state_come_once_in_the_step_that_passes_their_frame()
    {
        var pet = Pet();
        pet.mModel = new Node("model", pet.Node).Add<PetModel>();
        Assert.True(pet.SetState(200));
        var seen = new List<string>();
        for (int step = 1; step <= 15; step++)
        {
            Step(pet, 1, 0.04f); // two frames
            if (Told() is { Length: > 0 } told)
                seen.Add($"{step}:{told}");
            if (!pet.mModel.Node.Active)
                seen.Add($"{step}:hidden");
        }
        Assert.Equal(
            "1:First0, 3:Fifth2, 3:hidden, 4:shared200, 4:hidden, 5:hidden, 10:hidden",
            string.Join(", ", seen)
        );
        Assert.Equal(100, pet.mCurState!.mConf.idx);
        Assert.False(pet.SetState(999));
    }

    /// <summary>
    /// Both switches are due at frame 4, and the later one wins. No First is noted, so state 200
    /// was not entered on the way.
    /// </summary>
    [Fact]
    public void The_last_switch_of_a_pets_state_decides_and_its_ustates_go_to_the_owner()
    {
        var pet = Pet();
        pet.SetState(201);
        Step(pet, 5);
        Assert.Equal((202, "Switched0"), (pet.mCurState!.mConf.idx, Told()));
        // State 202 adds its ustate at frame 2, which has not come yet. It will be ustate 2, from
        // the second entry of sActUstate, although the text says id 1.
        Assert.Null(hero.mUstateMgr!.Find(2));
        Step(pet, 3);
        Assert.NotNull(hero.mUstateMgr!.Find(2));
    }

    [Fact]
    public void A_standing_pet_begins_to_follow_by_its_distance_on_the_ground()
    {
        // The pet is 8 m above its owner, yet its distance on the ground is 0, so it stays. At 3.1
        // m it is beyond the beginfollowdist of 3 and starts.
        var pet = Pet(at: new(0, 8, 0));
        Step(pet, 5);
        Assert.Equal(100, pet.mCurState!.mConf.idx);
        pet.SetPos(new(3.1f, 0, 0));
        Step(pet, 1);
        Assert.Equal(110, pet.mCurState.mConf.idx);

        // Without a Track even 50 m do not make it follow, and a forced state 110 falls back to
        // 100 at once without moving it.
        var lazy = Pet(901, new(50, 0, 0));
        Step(lazy, 40);
        Assert.True(lazy.SetState(110));
        Step(lazy, 1);
        Assert.Equal((100, 50f), (lazy.mCurState!.mConf.idx, lazy.GetPos().X));
    }

    [Fact]
    public void A_following_pet_speeds_up_and_brakes_and_jumps_when_it_is_far_away()
    {
        hero.SetFace(0); // so the pet runs to the point 2 m behind him
        var pet = Pet(at: new(10, 0, -2));
        pet.SetState(110);
        var move = (PetState_Move)pet.mCurState!;
        Step(pet, 1);
        Assert.Equal(0.24f, move.fLastSpeed, 4); // accelerated by 12 for 0.02 s
        // At 0.24 more per step the limit of 6 is reached after 25 steps, and the way left is
        // still longer than the brakedist of 2.
        Step(pet, 40);
        Assert.Equal(6, move.fLastSpeed, 4);
        // The bound of 200 steps keeps a pet that never arrives from hanging the test.
        for (int i = 0; i < 200 && pet.mCurState == move; i++)
            Step(pet, 1);
        Assert.Equal(100, pet.mCurState!.mConf.idx);
        Assert.InRange(Vector3.Distance(pet.GetPos(), new(0, 0, -2)), 0, 0.2f);

        // Now 20 m from its point, the pet is beyond the blinkdist of 15, so one step sets it down
        // 2 m short of the point and ends the following.
        pet.SetPos(new(20, 0, -2));
        pet.SetState(110);
        Step(pet, 1);
        Assert.Equal(100, pet.mCurState!.mConf.idx);
        Assert.InRange(Vector3.Distance(pet.GetPos(), new(2, 0, -2)), 0, 0.1f);
    }

    [Fact]
    public void A_pets_motion_is_fast_at_first_and_stops_while_the_pet_is_inactive()
    {
        var pet = Pet(901);
        pet.StartMotion(10, 0, 0, 20);
        Step(pet, 10);
        // Half of the 20 frames covers three quarters of the 10 m: 10 * (1 - 0.5 * 0.5) = 7.5.
        Assert.Equal(7.5f, pet.GetPos().X, 3);
        pet.Active = false;
        Step(pet, 5);
        Assert.Equal(7.5f, pet.GetPos().X, 3);
        // While the pet is inactive its owner still steps its state, though the motion waits.
        hero.mTechBall = pet;
        float frame = pet.mCurState!.fCurFrame;
        hero.OnUpdateLogic(0.02f);
        Assert.Equal(frame + 1, pet.mCurState.fCurFrame, 3); // its state goes on
        pet.Active = true;
        // One second is far more than the 10 frames left, so this also checks that the motion ends
        // at 10 and does not overshoot.
        Step(pet, 1, 1);
        Assert.Equal(10, pet.GetPos().X, 3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pet_leaves_with_its_master(bool isSwitchedOff)
    {
        var pet = hero.mTechBall = Pet();
        if (isSwitchedOff)
            hero.Node.Active = false;
        else
            fight.InstantKillQuiet(hero);
        Frames(2);
        Assert.False(pet.IsAlive());
    }

    /// <summary>
    /// The hero still holds the pet as mTechBall, but mOwner names another fighter, and that
    /// decides whether it goes.
    /// </summary>
    [Fact]
    public void A_pet_that_has_another_master_stays()
    {
        var pet = hero.mTechBall = Pet();
        pet.mOwner = Fighter(2, Teams.Own);
        fight.InstantKillQuiet(hero);
        Frames(2);
        Assert.True(pet.IsAlive());
    }

    [Fact]
    public void An_effect_of_a_pet_ends_by_itself_and_is_reused()
    {
        LocalFileUtils.CacheFileLocal(
            "/effect/pets.bytes",
            Zip(
                ("glow.node.json", """{ "name": "glow", "components": [ { "type": "EfAct", "fLifeSpan": 0.5 } ] }"""),
                ("bare.node.json", """{ "name": "bare" }""")
            )
        );
        foreach (string name in (string[])["glow", "bare"])
            EffectResourceMgr.Instance.AppendResIndex(name, "pets", name);
        var pet = Pet();
        pet.mModel = new Node("model", pet.Node).Add<PetModel>();
        // The tag point must be in place before DoInit, which collects the points by which effects
        // are bound.
        new Node("top", pet.mModel.Node).Add<ModelTagPoint>().sName = "Top";
        pet.mModel.DoInit(new() { bInitTagPt = true });

        var glow = pet.SpawnEffect("glow", "Top")!;
        // 30 steps are 0.6 s, longer than the life span of 0.5 s. The node is only switched off,
        // so the next call can hand out the same object.
        Step(pet, 30);
        Assert.False(glow.Node.Active);
        Assert.Same(glow, pet.SpawnEffect("glow", "Top"));
        Assert.True(glow.Node.Active);
        // glow2 is not in the index, and bare has no EfAct, so neither gives an effect. The node
        // of bare must be gone after the next engine step.
        Assert.Equal((null, null), (pet.SpawnEffect("glow2", "Top"), pet.SpawnEffect("bare", "Top")));
        engine.Step(Frame);
        Assert.Null(pet.Node.Find("bare"));
    }

    [Fact]
    public void A_pet_allocates_nothing()
    {
        // At 9 m the pet is far enough to run but too near to jump, so the measured steps cover
        // following. The three steps before let first-time allocations pass.
        var pet = Pet(at: new(9, 0, 0));
        Step(pet, 3);
        Assert.Equal(0, Steady.Bytes(() => Step(pet, 20)));
    }

    [Fact]
    public void A_pet_without_an_owner_fires_in_the_current_battle()
    {
        FillConfig(
            (
                "PetAct",
                """<PetActs><PetAct id="902"><State id="200" frame="9"><Shoot ShootID="1"/></State></PetAct></PetActs>"""
            ),
            ("ShootConf", """<Shoots><Shoot id="1"><State id="1"/></Shoot></Shoots>""")
        );
        // The text with pet 902 came after the constructor's, so the manager has to read again
        // before Init looks the number up.
        PetConfMgr.Instance.ReloadConf();
        var pet = new Node("pet").Add<PetObj>();
        pet.Init(new() { idx = 902 }, null);
        pet.SetState(200);
        Step(pet, 2);
        Assert.Single(fight.mShootMgr!.lstShoot);
    }
}
