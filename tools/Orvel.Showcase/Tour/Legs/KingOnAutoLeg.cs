/*
 * Plays the Beacon Roof with Auto switched on and follows the opening of the king's fight by its
 * state: a first hit, the walk under a guiding AI, the hold on the battle, the king on his feet,
 * and Auto again. Led keeps the hero alive during these waits.
 */
using System.Numerics;

namespace Orvel.Showcase;

/// <summary>
/// 1-3, Beacon Roof, on Auto: the stage leads the hero to his mark all the same, and he faces the king.
/// </summary>
sealed class KingOnAutoLeg : Leg
{
    static readonly Vector2 mark = new(4.6f, 0);

    static Battle Battle => Orvel.Battle.Cur!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return EnterStage(BeaconRoof);
        yield return Tap("UIBattle/AutoButton");
        yield return new Step(
            "an enemy is hit",
            () => Battle.mBattleUserSelf.mPlayerCombo!.iCombo > 0,
            60,
            Quick: true
        );
        yield return NarrowPicture("fights");
        yield return Led("the hero is led on", () => Hero.GetAIName() == "s/AIGotoNoStop");
        yield return Picture("led");
        // The battle is held once he has arrived, so his place can be measured without him walking
        // on.
        yield return Led("everybody is held", () => Battle.mHoldBattleLogic);
        Check(Vector2.Distance(OnGround(Hero.GetPos()), mark) < 1, "the hero has walked to his mark");
        // While there is no boss yet, the comparison with null is false and the wait goes on.
        yield return Led("the king has risen", () => Battle.GetBoss()?.GetAction() == ActIds.Stand);
        Check(Faces(Hero, Battle.GetBoss()!), "the hero faces him");
        yield return Picture("king");
        yield return Led("auto battle goes on", () => !Battle.mHoldBattleLogic && Hero.GetAIName() == "s/PVEAI");

        Battle.GetBoss()!.SetHP(1); // he falls while he still calls for help
        yield return Led("the king is beaten", () => HasEnded);
        yield return Shown("UIResult/Back");
        Check(Battle.GetAllEnemys().Count == 0, "nobody comes to his help any more");
    }

    /// <summary>
    /// KeepAlive stands first, so it runs at each look, before the condition is asked.
    /// </summary>
    static Step Led(string until, Func<bool> done) => new(until, () => KeepAlive() && done(), 90, Quick: true);
}
