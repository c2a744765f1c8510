/*
 * Runs the sample game's own Lua scripts and XML tables in a battle made by the fixture, and
 * checks whom aiming, grabbing and hitting choose. A test sets the Lua globals that the scripts
 * need, loads the scripts, enters the battle and places the fighters. It then reads the outcome
 * from the hero's face, a script's answer or the victim's life. In the aiming tests face 0 looks
 * along z and 90 along x, and DeltaFace against 0 gives the face as a signed angle.
 */
using Vorn.Lua;

namespace Orvel.Tests;

/// <summary>Where the plain blows and skills of the sample game's heroes go, and whom its hits reach.</summary>
public sealed class SampleBlowTests()
    : FightState([
        .. npcTexts,
        (SampleActs, Text("act/100.xml")),
        ("HitPro", Text("text/HitPro.xml")),
        ("SceneObjConf", Text("text/SceneObjConf.xml")),
        ("Ustate", Text("text/Ustate.xml")),
    ])
{
    const float Right = 90;
    const string SampleActs = "900"; // 100 is the fixture's own group
    const int Hamper = 2411;
    const int PlainBlow = 1002;
    const int BlowThatReachesTheLying = 1006;
    /// <summary>
    /// Must equal the USTATE_STUN that the grab test hands to the scripts.
    /// </summary>
    const int Dizzy = 323;

    /// <summary>
    /// Climbs five folders from the test assembly to reach the content folder, so a change to the
    /// game's data can change these results.
    /// </summary>
    static string Text(string name) =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "../../../../../content", name));

    [Fact]
    public void Without_a_direction_a_blow_turns_to_the_nearest_enemy()
    {
        Lua("Role100 = {}");
        Lua(Text("lua/d21_aim.lua"));
        Enter();
        PlayerObj hero = Fighter(1, 1);
        PlayerObj near = Fighter(2, 2);
        PlayerObj far = Fighter(3, 2);
        fight.mBattleUserSelf.SetCurPlayer(hero);

        // Puts hero and enemies back before arrange moves anything: near is 1.2 away at 0 degrees,
        // far 1.8 away at -90. The held direction, the hamper and an enemy's state are not reset
        // and carry over to the next case.
        float FaceOfBlow(Action arrange)
        {
            hero.SetFace(Right);
            near.SetPos(new(0, 0, 1.2f));
            far.SetPos(new(-1.8f, 0, 0));
            arrange();
            Lua("AimBlow(Battle.Cur:GetSelfPlayer())");
            return MathF.Round(PlayerDef.DeltaFace(hero.GetFace(), 0));
        }

        Assert.Equal(0, FaceOfBlow(() => { }));
        // The far enemy now lies at about 66 degrees, 24 off the hero's face, which keeps him from
        // turning to the nearer one.
        Assert.Equal(Right, FaceOfBlow(() => far.SetPos(new(1.8f, 0, 0.8f)))); // he faces this one already
        Assert.Equal(Right, FaceOfBlow(() => far.SetPos(new(1.6f, 2.5f, 0)))); // and has launched this one
        hero.mInput!.mfDirX = 1;
        Assert.Equal(Right, FaceOfBlow(() => { }));
        hero.mInput.mfDirX = 0;

        SceneObj hamper = new Node("hamper").Add<SceneObj>();
        hamper.mOwner = new NPCSceneObj(Hamper, Role(5), null, fight);
        hamper.InitComponents();
        // The object is 1.02 away and the near enemy 1.2, so the object wins.
        Assert.Equal(Right, FaceOfBlow(() => hamper.SetPos(new(1, 0, 0.2f))));
        Assert.Equal(0, FaceOfBlow(() => hamper.SetPos(new(1.5f, 0, 0)))); // the enemy is closer
        hamper.Node.Active = false;

        // An enemy who lies is passed over, which leaves the far one. He draws the blow from 1.8
        // away but not from 2.1, so the reach ends in between.
        near.mStateMgr!.SetStateByType((int)ePlayerState.groundlie);
        Assert.Equal(-Right, FaceOfBlow(() => { }));
        Assert.Equal(Right, FaceOfBlow(() => far.SetPos(new(-2.1f, 0, 0))));
    }

    [Fact]
    public void Without_a_direction_a_skill_turns_to_the_nearest_enemy_whom_it_reaches()
    {
        Lua(Text("lua/a00_core.lua"));
        // Role100 must exist before the scripts are loaded, since they give it the AimSkill that
        // is called below.
        Lua("Role100 = {}");
        Lua(Text("lua/d21_aim.lua"));
        Lua(Text("lua/e41_terrain.lua"));
        // Wraps the data in the few fields of a skill and its owner that the call passes on, so a
        // case needs no real skill.
        Lua(
            """
            function AimSkill(data)
              local hero = Battle.Cur:GetSelfPlayer()
              Role100:AimSkill({skdetail = {sExtParam = data}}, {mOwner = {mPlayer = hero}})
            end
            """
        );
        Enter();
        PlayerObj hero = Fighter(1, 1);
        PlayerObj near = Fighter(2, 2);
        PlayerObj far = Fighter(3, 2);
        fight.mBattleUserSelf.SetCurPlayer(hero);

        float FaceOfSkill(string data, Vector3 enemy, Vector3 other)
        {
            hero.SetFace(Right);
            near.SetPos(enemy);
            far.SetPos(other);
            Lua($"AimSkill('{data}')");
            return MathF.Round(PlayerDef.DeltaFace(hero.GetFace(), 0));
        }

        Vector3 behind = new(-3, 0, 0);
        Vector3 beside = new(0, 0, 2);
        Assert.Equal(0, FaceOfSkill("reach=4", beside, behind));
        // At 5 the first enemy is beyond the reach of 4, so the one 3 behind is taken.
        Assert.Equal(-Right, FaceOfSkill("reach=4", new(0, 0, 5), behind));
        Assert.Equal(Right, FaceOfSkill("reach=4", beside, new(3, 0, 0.9f))); // this one stands ahead already
        // The angle of (0.3, 0.9) is 18.4 degrees, far enough from 90 that the hero does turn.
        Assert.Equal(18, FaceOfSkill("reach=4", new(0.3f, 0, 0.9f), behind)); // but this one at his shoulder
        Assert.Equal(Right, FaceOfSkill("", beside, behind));
        Assert.Equal(Right, FaceOfSkill("reach=4;run=31", beside, behind)); // beyond the floor's edge
        hero.mInput!.mfDirX = 1;
        Assert.Equal(Right, FaceOfSkill("reach=4", beside, behind));
    }

    [Fact]
    public void An_enemy_who_fights_with_the_skills_of_a_hero_lifts_nobody()
    {
        Lua("Role100, Heroes, Func = {}, {}, {CurUserID = 1}");
        // Any other key yields its own name, so the script can read ids that this test does not
        // list.
        Lua("Id = setmetatable({USTATE_STUN = 323}, {__index = function(_, key) return key end})");
        Lua(Text("lua/d21_grab.lua"));
        Lua("function HasFighterBones() return true end function AimBlow() end");
        SetNPCStrength(1);
        Enter();
        PlayerObj rival = fight.SpawnNPC(5, 4, 1, default, 0, null)!;
        PlayerObj dizzy = fight.SpawnNPC(5, 4, 1, new(0, 0, 1), 0, null)!;
        dizzy.SetTeam(3, false);
        dizzy.mUstateMgr!.AddUstate(Dizzy, 9, 1, 1, null, null);
        // The chunk returns a function, because the rival is a C# object and can't be written into
        // Lua source.
        var strike = (LuaFunction)
            Lua("return function(rival) return Role100:GrabOrThrow(nil, {mOwner = {mPlayer = rival}}) end")!;
        Assert.Equal(false, strike.Call([rival])![0]);
    }

    /// <summary>
    /// Both kinds of victim are put in team 1 against an attacker of team 2, so the rows differ
    /// just in who is struck and by which blow.
    /// </summary>
    [Theory]
    [InlineData("enemy", PlainBlow, false)]
    [InlineData("enemy", BlowThatReachesTheLying, true)]
    [InlineData("hero", BlowThatReachesTheLying, false)]
    public void An_enemy_who_gets_up_can_still_be_struck_like_one_who_lies(string who, int blow, bool lands)
    {
        Lua(Text("lua/a00_core.lua"));
        Lua("Role100, Role105, Role107 = {}, {}, {}");
        Lua("Id = setmetatable({USTATE_SAFE = 304}, {__index = function(_, key) return key end})");
        Lua(Text("lua/d22_skills.lua"));
        SetNPCStrength(1);
        Enter();
        PlayerObj victim = who == "hero" ? Fighter(1, 1) : fight.SpawnNPC(5, 4, 1, default, 0, null)!;
        victim.SetTeam(1, false);
        victim.mAttr!.mBattleAttr.dodge = -1;
        victim.mStateMgr!.mActConfGroupWeapon = PlayerActConfMgr.Instance.PreloadActConf(SampleActs, true);
        victim.mStateMgr.SetStateByType((int)ePlayerState.standup);
        float life = victim.GetHP();
        BattleDamage.PlayerHitPlayer(Fighter(2, 2), victim, blow, default, null, null);
        Assert.Equal(lands, victim.GetHP() < life);
    }
}
