/*
 * Checks that a running fight settles into frames that allocate no memory. The constructor hands
 * the base class small tables with two ustates and one skill, and the test then enters a fight
 * through a Lua hook, puts both ustates on a hero and an enemy, and measures a stretch of frames.
 * Everything that may allocate, such as entering, adding ustates and the first updates, has to
 * happen before the measurement.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Skills and ustates in a running fight.</summary>
public sealed class FightingStateTests()
    : FightState(
        (
            "Ustate",
            """
            <Ustates><Tags names="fire"/>
              <Ustate id="1" Tags="fire"><UIDisplay warningbar="time"/><Logic type="HPOT" ValueConst="1"/><Logic type="SPAddOT" ValueConst="1"/><Logic type="AC" ValueConst="1"/></Ustate>
              <Ustate id="2"><Logic type="UResistStr" ValueConst="1"><Params tags="fire"/></Logic><Logic type="ConstrainXZ" ValueConst="3"/></Ustate>
            </Ustates>
            """
        ),
        (
            "SkillDetail",
            "h\n"
                + string.Join(
                    '\t',
                    1050011,
                    HeroClass,
                    1,
                    "punch",
                    0,
                    0,
                    0,
                    0,
                    "",
                    "",
                    "",
                    200,
                    1,
                    1,
                    1,
                    "",
                    "",
                    "",
                    0,
                    0,
                    0,
                    0.2,
                    1,
                    4
                )
        ),
        ("SkillAttr", $"h\n{HeroClass}\t1\tpunch\t1\t1\t0")
    )
{
    [Fact]
    public void A_steady_fight_allocates_nothing()
    {
        GiveHeroes(1);
        // The hook has to be in place before Enter, because it is what builds the user's own
        // player list and so the hero that is fetched below.
        Lua(
            "On = {InitBattlePlayers = function(fight) fight:CreateSelfBattleUser(UserSelf.Cur) fight:BuildPVESelfPlayerList_Default(UserSelf.Cur) end}"
        );
        Enter();
        Frames(20);
        var hero = fight.GetSelfPlayer()!;
        var enemy = Fighter(9, 2, new(6, 0, 6));
        // The duration of 9999 outlasts the test, so no ustate expires during the measured frames.
        // Ustate 1 goes on first, as ustate 2 brings resistance to the tag fire that 1 carries.
        foreach (var pl in new[] { hero, enemy })
            for (int id = 1; id <= 2; id++)
                Assert.NotNull(pl.mUstateMgr!.AddUstate(id, 9999, 1, 1, hero, null));
        hero.mTargetMgr!.SetTarget(enemy);
        Assert.False(hero.mBattleSkills!.GetChainByIndex(1)!.IsEmpty);
        // The long cooldown keeps a real skill slot counting down all through the measurement; the
        // check above makes sure that the slot is not empty.
        hero.mBattleSkills.GetChainByIndex(1)!.SetChainCoolDown(9999);
        // These frames let caches and lists reach their lasting size, so that the next 50 show
        // only what each frame costs.
        Frames(20);
        Assert.Equal(0, Steady.Bytes(() => Frames(50)));
        // Proves that the measured frames did work: the SP can only have come from the ustates and
        // the regular updates, not from an idle fight.
        Assert.True(hero.GetSP(0) > 0);
    }
}
