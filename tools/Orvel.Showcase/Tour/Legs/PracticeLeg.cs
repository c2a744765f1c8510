/*
 * Enters the practice stage and checks what its script does there: three dummies stand up, two
 * pieces of advice come, and a dummy that was hit is mended. Play is an iterator, so each step
 * runs only when the caller asks for the next one. The order counts: the dummy and its mark are
 * taken before the first blow, and the last two checks are measured against them.
 */
using System.Numerics;

namespace Orvel.Showcase;

/// <summary>Practice has no level logic: event rows start a script, which puts up the dummies and mends them.</summary>
sealed class PracticeLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(Practice);
        Battle battle = Battle.Cur!;
        yield return Until("the dummies stand", () => battle.GetAllNPCs().Count == 3, 2);
        Check(battle.mGameScene!.mBC == null && battle.GetLogic("PracticeYard") != null, "a script runs the stage");
        yield return Until("a later row gives advice", () => TextOf("UIHudMsg").Contains("木桩"), 3);
        yield return Pause(0.3f);
        yield return Picture("dummies");

        PlayerObj dummy = Nearest(battle, Hero)!;
        Vector3 mark = dummy.GetPos();
        yield return Fight("a dummy is knocked off its mark", () => Vector3.Distance(dummy.GetPos(), mark) > 1);
        Check(dummy.GetHPR() < 1, "the dummy is hurt");
        yield return Picture("hit");
        yield return Fight("the last advice comes", IsAdvised, 12);
        PlayerCombo combo = Hero.mBattleUser!.mPlayerCombo!;
        // A combo that is already above 9 is kept. Setting the count spares the hero most of the
        // blows, but the tenth still has to be a real one.
        combo.iCombo = Math.Max(combo.iCombo, 9); // the next hit makes it ten
        yield return Fight("it stands beside a combo of two digits", IsAdvisedInCombo, 3);
        yield return Pause(0.2f);
        var digit = TourHand.Span(Find("UIBattle/Combo/Digits/2"))!.Value;
        // A tenth of the box's width is allowed for the gap: a box from 100 to 140 gives 104, and
        // the advice must end before that.
        float left = float.Lerp(digit.Low.X, digit.High.X, 0.1f); // a digit is narrower than its box
        Check(TourHand.Span(Find("UIHudMsg/Notify"))!.Value.High.X < left, "the advice covers no digit of the combo");
        yield return Picture("combo");
        yield return Until("it is mended", () => dummy.GetHPR() == 1, 12);
        Check(Vector3.Distance(dummy.GetPos(), mark) < 0.5f, "it stands on its mark again");
    }

    static bool IsAdvised() => TextOf("UIHudMsg").Contains("暂停菜单");

    static bool IsAdvisedInCombo() => IsAdvised() && Find("UIBattle/Combo/Digits/2") != null;
}
