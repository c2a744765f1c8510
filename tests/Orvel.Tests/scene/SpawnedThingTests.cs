/*
 * Spawns the scene object 2410 into a staged fight and follows it through its script, its lookup
 * by serial, the damage it takes and its timed end. Spawn places it, the tests act on it, and
 * Frames lets the fight work off what was asked. Its settings, hit and shot come from the three
 * XML texts handed to the base class.
 */
namespace Orvel.Tests;

/// <summary>Scene objects as a stage sends them.</summary>
public sealed class SpawnedThingTests() : StagedBattle(("SceneObjConf", Kinds), ("HitPro", Hits), ("ShootConf", Shoots))
{
    /// <summary>
    /// State 1 is a fuse: after 0.5 seconds the object fires shot 1 and destroys itself. Team 2 is
    /// the one it spares.
    /// </summary>
    const string Kinds = """
        <Root><SceneObj id="2410"><HitConf Team="2" CanBeHit="1"/>
          <State id="1"><OnTime time="0.5"><Action type="shoot" contentid="1"/><Action type="destroy"/></OnTime></State></SceneObj></Root>
        """;
    const string Hits = """<Root><HitProList><HitPro id="1"><Damage Attack="1"/></HitPro></HitProList></Root>""";
    /// <summary>
    /// Without speed or gravity the shot stays where it was created, and its box reaches 1 to each
    /// side, so it strikes whatever stands there.
    /// </summary>
    const string Shoots = """
        <Shoots><Shoot id="1"><State id="1"><Motion type="parabfree" speed="0,0,0" gravity="0" frame="10"/>
          <AttackBox TimeRange="0,10"><Box HitPro="1" Min="-1,0,-1" Max="1,1,1"/></AttackBox></State></Shoot></Shoots>
        """;

    PlayerObj Spawn() => fight.SpawnSceneNPCInstance(Crate, 1, new(9, 0, 4), 0, null)!;

    [Fact]
    public void The_script_of_a_scene_object_hears_of_its_beginning_and_its_end()
    {
        // The table must exist before Spawn, as OnCreate is heard from the spawning on. The exact
        // text at the end also shows that each call came once.
        Lua(
            """
            heard = ""
            local members = {
              OnCreate = function() heard = heard .. "create " end,
              OnDestroy = function() heard = heard .. "destroy" end,
            }
            SceneObj2410 = {new = function() return {mt = members} end}
            """
        );
        fight.InstantKillQuiet(Spawn());
        Frames(2);
        Assert.Equal("create destroy", Lua("return heard"));
    }

    [Fact]
    public void The_serial_of_a_scene_object_finds_the_one_that_is_there_now()
    {
        fight.InstantKillQuiet(Spawn());
        Frames(2);
        Assert.Null(fight.GetSceneObjBySerial(Crate));

        PlayerObj second = Spawn();
        Assert.Same(second, fight.GetSceneObjBySerial(Crate));

        Player owner = second.mOwner;
        // A dirty owner gets a new player object within two frames. The serial must then lead to
        // the new one, and the list must not keep the old one beside it.
        owner.SetDirty();
        Frames(2);
        Assert.NotSame(second, owner.mPlayerObj);
        Assert.Same(owner.mPlayerObj, fight.GetSceneObjBySerial(Crate));
        Assert.Single(fight.lstSceneObj);
    }

    [Theory]
    [InlineData(Teams.Own, "blow", true)]
    [InlineData(Teams.Enemy, "blow", false)]
    [InlineData(Teams.Own, "shot", true)]
    [InlineData(Teams.Enemy, "shot", false)]
    [InlineData(0, "blast of nobody", true)]
    [InlineData(Teams.Enemy, "blast of nobody", false)]
    public void The_team_that_a_scene_object_spares_cannot_hurt_it(int team, string by, bool hurts)
    {
        // The crate joins a team of its own, so the outcome rests on the Team in its HitConf and
        // not on sharing a team with the attacker.
        const int bystanders = 3;
        PlayerObj crate = Spawn();
        crate.SetTeam(bystanders, false);
        hero.SetTeam(team, false);
        Frames(20);
        float life = crate.GetHP();
        if (by == "blow")
            BattleDamage.PlayerHitPlayer(hero, crate, 1, hero, 0, null, 0);
        else if (by == "shot")
            hero.CreateShoot(1, crate.GetPos(), Vector3.UnitX, null, 1);
        else
            fight.CreateShoot(null, 1, crate.GetPos(), Vector3.UnitX, null, 1)!.SetTeam(team, false);
        Frames(5);
        Assert.Equal(hurts, crate.GetHP() < life);
    }

    [Fact]
    public void The_fuse_of_a_scene_object_waits_while_the_battle_is_paused()
    {
        var barrel = (SceneObj)Spawn();
        Frames(2);
        barrel.SetState(1);
        fight.bPauseAll = true;
        // Were these 50 frames counted, the fuse would have burnt down. Without them, the next 20
        // stay short of its 0.5 seconds and 10 more reach it.
        Frames(50);
        fight.bPauseAll = false;
        Frames(20);
        Assert.True(barrel.Node.Active);
        Frames(10);
        Assert.False(barrel.Node.Active);
    }
}
