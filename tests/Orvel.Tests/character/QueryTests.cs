/*
 * Checks what a character answers about itself and its relations to others: life and shield, named
 * values, levels, validity, team and target, facing, hit points and grabs. The tests mostly set a
 * field or call a method on a hero from Hero() and read the result at once, without stepping the
 * simulation. Pairs of values are compared as tuples, so that a change which touches only one side
 * is noticed. A fresh hero has 100 life, which the expected numbers build on.
 */
namespace Orvel.Tests;

public class QueryTests : Arena
{
    [Theory]
    [InlineData(30, -50, 0, 80)]
    [InlineData(30, -30, 0, 100)]
    [InlineData(30, -30.005f, 0, 100)] // what the shield lets through is too little to count
    [InlineData(30, -10, 20, 100)]
    [InlineData(0, -10, 0, 90)]
    public void A_shield_takes_damage_first(float shield, float damage, float shieldLeft, float life)
    {
        var hero = Hero();
        hero.mUstateMgr!.mUstateAttr.fShield = hero.mUstateMgr.mUstateAttr.fShieldMax = shield;
        hero.DealDamage(damage, 0, null);
        Assert.Equal((shieldLeft, life), (hero.mUstateMgr.mUstateAttr.fShield, hero.GetHP()));
        // A positive amount heals. It stops at the maximum of 100 and does not refill the shield.
        hero.DealDamage(500, 0, null);
        Assert.Equal((shieldLeft, 100), (hero.mUstateMgr.mUstateAttr.fShield, hero.GetHP()));
    }

    [Fact]
    public void The_values_of_a_character_can_be_asked_by_name()
    {
        var hero = Hero();
        hero.SetHP(50);
        foreach (
            var (name, value) in new[]
            {
                ("hp", 50f),
                ("hpr", 0.5f),
                ("hpmax", 100),
                ("hpmaxori", 100),
                ("atk", 10),
                ("state", 10),
            }
        )
        {
            Assert.Equal(value, hero.GetStringValue(name, out bool known));
            Assert.True(known, name);
        }
        foreach (string name in (string[])["targetdist", "HP", ""])
        {
            // Names are case-sensitive, so "HP" is unknown although "hp" is not. The distance to a
            // target counts as unknown as long as there is no target. The out value is what tells
            // an unknown name from a real zero.
            Assert.Equal(0, hero.GetStringValue(name, out bool known));
            Assert.False(known, name);
        }
    }

    [Fact]
    public void The_level_for_attributes_can_differ_from_the_heros()
    {
        var hero = Hero();
        Assert.Equal((5, 5), (hero.GetLevel(), hero.GetRoleLvlForUI()));
        hero.SetLvlOverride(7, 3);
        // The override is stored under the key 7 and is read back with the same key.
        Assert.Equal(3, hero.GetAttrLvl(7));
    }

    [Fact]
    public void A_character_that_is_ignored_dead_or_removed_is_no_target()
    {
        var hero = Hero();
        Assert.True(hero.IsValidTarget());
        hero.mAttr!.bTargetIgnore = true;
        Assert.False(hero.IsValidTarget());
        hero.mAttr.bTargetIgnore = false;
        hero.SetHP(0);
        // Without life he is still valid but no longer a target. Only the removal flag below ends
        // his validity as well.
        Assert.Equal((true, false), (hero.IsValid(), hero.IsValidTarget()));
        hero.mOwner.bRemoveFromMainLogic = true;
        Assert.False(hero.IsValid());
    }

    [Fact]
    public void A_change_of_team_forgets_the_targets()
    {
        PlayerObj hero = Hero(),
            enemy = Hero(2, new(3, 0, 0));
        enemy.SetTeam(2, false);
        hero.mTargetMgr!.SetTarget(enemy);
        Assert.Equal(3, hero.GetStringValue("targetdist", out _), 0.01f);
        hero.SetTeam(0, true);
        // Both calls of SetTeam pass true, yet only the one with team 1 drops the target, so the
        // flag alone does not clear it.
        Assert.Same(enemy, hero.mTargetMgr.GetTarget());
        hero.SetTeam(1, true);
        Assert.Null(hero.mTargetMgr.GetTarget());
    }

    [Fact]
    public void A_character_with_a_fixed_face_turns_only_by_force()
    {
        var hero = Hero();
        Assert.True(hero.SetFace(45));
        Assert.Equal(45, hero.Node.LocalEuler.Y, 0.01f);
        hero.mAttr!.bFixFace = true;
        // The return value tells whether the turn was accepted.
        Assert.False(hero.SetFace(90));
        hero.SetFaceForce(90);
        Assert.Equal(90, hero.GetFace());
    }

    [Fact]
    public void A_hit_lands_within_what_both_boxes_share()
    {
        var hero = Hero();
        var fist = new Node("fist") { Position = new(0.2f, 1, 0) }.Add<GameColliderBox>();
        fist.SetMinMax(new(-1, -0.2f, -1), new(1, 0.2f, 1));
        for (int i = 0; i < 50; i++)
        {
            // In the middle 70 % of the height that both boxes share, within half the radius, and on the camera's side.
            var at = hero.GetBeHitPosByAttackBox(fist);
            // The fist covers the heights from 0.8 to 1.2, and 70 % of these 0.4 is 0.28, so the
            // point lies within 0.14 of the middle at 1. The radius is 0.3, which allows 0.15 to
            // either side. The loop is there because the point may differ from call to call.
            Assert.InRange(at.Y, 0.86f, 1.14f);
            Assert.InRange(at.X, -0.1501f, 0.1501f);
            Assert.Equal(-0.3f, at.Z, 0.001f);
        }
    }

    [Fact]
    public void A_grab_changes_the_heros_acts_and_holds_one_victim_at_a_time()
    {
        PlayerObj hero = Hero(),
            enemy = Hero(2, new(1, 0, 0));
        hero.SetFaceForce(90);
        hero.DoGrab(enemy, null);
        Assert.Equal((PlayerDef.GRAB_PLAYER_ACTTYPE, hero), (hero.cls, enemy.mGrab!.plGrabBy));
        hero.DoGrabEnd();
        // The released victim looks at the grabber: he faces 90, so the victim faces 270.
        Assert.Equal((PlayerDef.DEFAULT_EMPTYHAND_ACT, 270f), (hero.cls, enemy.GetFace()));
        Assert.Null(enemy.mGrab.plGrabBy);

        PlayerObj next = Hero(3, new(2, 0, 0));
        hero.DoGrab(enemy, null);
        hero.DoGrab(next, null);
        Assert.Equal((null, hero), (enemy.mGrab.plGrabBy, next.mGrab!.plGrabBy));
        // The second grab must first let go of the earlier victim, who then falls. Otherwise two
        // characters would name the same grabber while he knows only one of them.
        Assert.Equal((next, (int)ePlayerState.fall), (hero.mGrab!.plGrabbing, enemy.GetState()));
    }
}
