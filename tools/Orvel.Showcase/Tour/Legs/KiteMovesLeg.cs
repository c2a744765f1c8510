/*
 * Tries the hero's moves one after the other on practice dummies. For each move, LineUp sets the
 * scene, a key is held, and a wait looks for the effect in the states, the lives or the shots. The
 * order matters for haste: it must be absent after the plain whirlwind, come with the dodge, and
 * run out before the gain is tested.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Kite pulls enemies together, throws a fan that splits, is quick after a dodge, and strikes a single enemy with every
/// blow of her ultimate.
/// </summary>
sealed class KiteMovesLeg : MovesLeg
{
    const int SmallFan = 152;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket);
        yield return ChooseHero(1);
        yield return EnterPractice();
        yield return GetUp();

        // These places are 4.5, about 4.1 and about 3.9 long as vectors, well beyond the 2.2 that
        // the check allows after the pull.
        yield return LineUp(new(4.5f, 0), new(-4, 1), new(3, -2.5f));
        yield return Hold(Key.U);
        yield return Pause(0.15f);
        yield return Picture("whirlwind");
        yield return Soon("all three are dizzy", () => Dummies.TrueForAll(dummy => Has(dummy, Stun)));
        Check(Dummies.TrueForAll(dummy => Away(dummy) < 2.2f), "the whirlwind has drawn them in");
        Check(!Has(Hero, Haste), "the plain skill gives no haste");
        yield return Pause(0.5f);
        yield return Picture("gathered");

        yield return LineUp(new(5.6f, 2), new(5.6f, -2));
        // Read after the line-up and before the throw, so that a lower value can only come from
        // the fan.
        float[] lives = [Dummies[0].GetHP(), Dummies[1].GetHP()];
        yield return Hold(Key.I);
        yield return Soon(
            "the great fan splits into five",
            () => Battle.Cur!.mShootMgr!.FindShootListByPlayerAndIdx(Hero.GetID(), SmallFan).Count == 5
        );
        yield return Pause(0.1f);
        yield return Picture("split");
        yield return Soon(
            "they reach both sides",
            () => Dummies[0].GetHP() < lives[0] && Dummies[1].GetHP() < lives[1]
        );

        yield return LineUp();
        yield return Hold(Key.Space);
        yield return Soon("her dodge gives haste", () => Has(Hero, Haste));
        yield return Hold(Key.D, 0.6f);
        yield return Picture("haste");

        // Haste left over from the dodge would satisfy the wait after the next whirlwind without
        // the gain having done anything.
        yield return Until("the haste is over", () => !Has(Hero, Haste));
        Gain(SkillVariant);
        yield return LineUp(new Vector2(3, 0));
        yield return Hold(Key.U);
        yield return Soon("with the gain, the whirlwind gives haste too", () => Has(Hero, Haste));
        yield return Picture("variant");

        yield return LineUp(new Vector2(2, 0));
        // The ultimate needs its fire, so the hero gets it before the key is pressed.
        Hero.SetSP(FullFire, 0);
        yield return Hold(Key.O);
        yield return Soon("only the last blow of her ultimate sends him flying", () => Flies(Dummies[0]));
    }

    static bool Flies(PlayerObj who) => who.GetState() == (int)ePlayerState.hurtfly;
}
