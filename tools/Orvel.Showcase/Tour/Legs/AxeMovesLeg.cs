/*
 * Plays one hero's moves on practice dummies and checks what each does to them and to him. Play is
 * an iterator, so the code between two yields runs only when its caller asks for the next step,
 * and a Check there sees the game as the last step left it. Gains build up on the hero along the
 * way, which fixes the order: the plain quake has to be checked before SkillVariant changes it.
 * Whirl and Warm are parts of the same sequence, while FillUpShield runs in one go between two
 * steps.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Axe stuns all around, steers his whirl while the key is held, and answers a blow with a shield.</summary>
sealed class AxeMovesLeg : MovesLeg
{
    const int WhirlAct = 232;
    const int FinisherAct = 231;
    const int Tempering = 611;
    const int Kindling = 612;
    const int SlowFire = 621;
    const int Talent = 503;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return ChooseHero(2);
        yield return EnterPractice();

        // The dummies are set at 1.5, about 4 and 6 units. The first two must be stunned and the
        // third must not, so the quake's radius has to end between the last two distances.
        yield return LineUp(new(1.5f, 0), new(-4, 0.5f), new(6, 0));
        yield return Hold(Key.U);
        yield return Soon("the quake stuns", () => Has(Dummies[0], Stun));
        Check(Has(Dummies[1], Stun) && !Has(Dummies[2], Stun), "its aura reaches beyond the blow, but not everywhere");
        Check(!Has(Hero, Shield), "the plain quake gives no shield");
        yield return Picture("quake");
        yield return Soon("he stands again", () => Stands(Hero));
        yield return Hold(Key.J);
        yield return Soon("he lifts a dummy", () => Hero.mGrab!.IsGrabing());
        yield return Pause(0.4f);
        yield return Picture("carry");
        // No key is pressed here: the carry has to end by itself, without a throw.
        yield return new Step("his arms tire", () => !Hero.mGrab!.IsGrabing(), 10, Quick: true);
        yield return Pause(0.05f);
        Check(Hero.mBattleSkills!.CanUseChain((int)ePlayerSkillChain.dodge2), "his hands are free again");

        yield return Whirl();

        yield return LineUp();
        // No step lies between the blow and the check, so the shield has to be there as soon as
        // StrikeHero returns.
        StrikeHero();
        Check(Has(Hero, Shield), "a blow raises his shield");
        yield return Pause(0.6f);
        yield return Picture("shield");

        // The shield from the blow must be gone first, or the later wait for the quake's shield
        // would pass at once.
        yield return Until("the shield is gone", () => !Has(Hero, Shield));
        Gain(SkillVariant);
        yield return LineUp();
        yield return Hold(Key.U);
        yield return Soon("with the gain, the quake shields him too", () => Has(Hero, Shield));
        FillUpShield();

        Gain(Kindling);
        yield return LineUp(new Vector2(1.5f, 0));
        yield return Fight(
            "the trigger that the gain lends ignites",
            () => Dummies.Exists(dummy => Has(dummy, Burn)),
            30
        );

        Gain(Tempering);
        yield return LineUp(new Vector2(1.5f, 0));
        Hero.SetHP(100);
        // With one point of life left the first hit kills, and a hero set to 100 can only rise
        // above it by healing.
        Dummies[0].SetHP(1);
        yield return Hold(Key.J);
        yield return Soon("another heals him for a kill", () => Hero.GetHP() > 100);
        yield return Warm();
    }

    /// <summary>The talent gives a weaker shield than the quake. It does not take the quake's place.</summary>
    static void FillUpShield()
    {
        PlayerUstateAttr sum = Hero.mUstateMgr!.mUstateAttr;
        float max = sum.fShieldMax;
        // Leaves at most a tenth of the shield, so the blow must add more than 0.3 of the maximum.
        // With a maximum of 200, 180 are taken, up to 20 stay, and more than 80 are needed.
        Hero.mUstateMgr.ChangeShieldBy(-0.9f * max, out _);
        // The earlier blow has already set the talent off, so its cooldown is cleared to let this
        // one do so again.
        Hero.mTriggerMgr!.SetTriggerCD(Talent, (int)Entity.AttrType.AttrTalent, 0);
        StrikeHero();
        Check(
            sum.fShieldMax == max && sum.fShield > 0.4f * max,
            "the weaker shield of a blow fills the stronger one up"
        );
    }

    /// <summary>Slow Fire heals every two seconds. Each time that it is taken adds the same amount again.</summary>
    static IEnumerable<object> Warm()
    {
        foreach (int times in (int[])[1, 2, 3])
        {
            Gain(SlowFire);
            // Life starts from 100 in each round, while the gains add up: one beat must heal 1.6
            // %, then 3.2 %, then 4.8 %. The pause of three seconds has to hold just one beat of
            // two seconds, as a second would double the share.
            Hero.SetHP(100);
            yield return Pause(3);
            float healed = (Hero.GetHP() - 100) / Hero.mAttr!.GetMaxHp();
            Check(MathF.Abs(healed - 0.016f * times) < 0.001f, $"slow fire heals {times} times 1.6 %, not {healed:P1}");
        }
    }

    IEnumerable<object> Whirl()
    {
        // The dummies stand five units away or more, so the loss of life shows that he was steered
        // to them.
        yield return LineUp(new(5, 0.5f), new(6, -1), new(6.5f, 1));
        float from = Hero.GetPos().X;
        float life = Dummies[0].GetHP();
        // The key stays down over the next steps until Release, and letting go of it is what
        // starts the finisher.
        Hand.Hold(Key.I);
        yield return Acts(WhirlAct);
        Hand.Hold(Key.D);
        yield return Soon("the whirl is steered into the dummies", () => Dummies[0].GetHP() < life);
        Check(Hero.GetAction() == WhirlAct && Hero.GetPos().X - from > 1.5f, "he has moved while he turns");
        yield return Pause(0.3f);
        yield return Picture("whirl");
        Hand.Release(Key.D);
        Hand.Release(Key.I);
        yield return Acts(FinisherAct);
        yield return Soon("letting go sends them flying", () => Dummies[0].GetState() == (int)ePlayerState.hurtfly);
    }
}
