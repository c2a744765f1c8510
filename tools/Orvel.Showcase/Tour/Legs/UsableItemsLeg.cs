/*
 * Plays a practice fight in which the hero collects stored items, uses them by key and by touch,
 * and is checked for what they do to him, to the dummies and to the stock. Play yields steps and
 * nested sequences, and the code after a yield runs when the tour resumes it. The stock carries
 * over between the parts: Collect leaves two of each kind, refused uses must not lower that, and
 * the double tap near the end needs exactly one gourd left. A use that is added, moved or dropped
 * therefore changes the later checks.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The hero picks up the six kinds of stored items and uses each by its key.</summary>
sealed class UsableItemsLeg : MovesLeg
{
    /// <summary>
    /// These are indexes in the item table, not places on the shelf: the gong is 5 but is used with
    /// D4, and the wine is 7 but is used with D6.
    /// </summary>
    const int Gourd = 2;
    const int Gong = 5;
    const int Bun = 6;
    const int Wine = 7;

    /// <summary>An item that has a row in the table, and nothing else.</summary>
    const int Whistle = 99;
    const int UseAct = 280;

    static PlayerBattleUsableItemMgr Items => Battle.BattleUsableItemMgr!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        // The row has to be in the table before AddItemByIdx asks for it at the end of the leg.
        // The two whistles added there stay below the maxstorage of 3.
        BattleUsableItemConfigMgr.Instance.lstBaseConf.Add(
            new()
            {
                idx = Whistle,
                act = UseAct,
                maxstorage = 3,
            }
        );
        yield return EnterPractice();
        yield return Picture("shelf");
        yield return Collect();
        yield return new Step(
            "he is told what each new kind does, one after the other",
            () => TextOf("UIHudMsg/Notify").StartsWith("捡到包子", StringComparison.Ordinal),
            20,
            Quick: true
        );
        yield return DodgeInNarrowWindow();

        yield return LineUp(new(4, 0), new(5, 1), new(5, -1));
        yield return Hold(Key.D1);
        yield return Soon("the gourd sets all three alight", () => Dummies.TrueForAll(dummy => Has(dummy, Burn)));
        yield return Pause(0.1f);
        yield return Picture("gourd");

        yield return Glaze();
        yield return Feather();

        yield return LineUp();
        yield return Hold(Key.D4);
        // A refused use must leave the stock alone: two gongs were collected and two remain. The
        // same key takes one as soon as dummies stand near by.
        Check(Items.GetItemNum(Gong) == 2, "who is alone keeps the gong");
        yield return LineUp(new(3, 0), new(-3, 1));
        yield return Hold(Key.D4);
        yield return Pause(0.1f);
        // The third dummy got no place in this line-up and is the counter-check for the gong's
        // reach.
        Check(Has(Dummies[0], Stun) && Has(Dummies[1], Stun) && !Has(Dummies[2], Stun), "the gong stuns those near by");
        yield return Picture("gong");

        yield return Pause(0.6f);
        Hero.SetHPToMax();
        yield return Hold(Key.D5);
        Check(Items.GetItemNum(Bun) == 2, "who has all his HP keeps the bun");
        yield return Picture("bun-kept");
        yield return Pause(0.6f);
        Hero.SetHP(100);
        yield return Hold(Key.D5);
        Check(Hero.GetHPR() > 0.3f, "the bun heals");

        yield return Pause(0.6f);
        Hero.SetSP(FullFire, 0);
        yield return Hold(Key.D6);
        Check(Items.GetItemNum(Wine) == 2, "whose ultimate is ready, keeps the wine");
        yield return Pause(0.6f);
        Hero.SetSP(0, 0);
        yield return Hold(Key.D6);
        Check(Hero.GetSP(0) >= 50, "the wine stokes the fire");
        Check(Items.GetAllItems().TrueForAll(item => item.stack == 1), "one of each is used up");

        yield return Pause(0.6f);
        // One gourd is left, so the first tap empties its stack and the next item moves up under
        // the same button. The second tap must not use that one: six kinds become five, not four.
        for (int i = 0; i < 2; i++)
            yield return Tap(
                "the first item's button",
                () => Battle.UI!.mUISkill!.At((int)ePlayerSkillChain.usableitem1)?.Node
            );
        yield return Pause(1);
        Check(Items.GetItemNum(Gourd) == 0, "the last gourd frees its slot");
        Check(Items.GetAllItems().Count == 5, "a double tap on it spares the item that has moved up");

        Items.AddItemByIdx(Whistle, 2);
        yield return Pause(1);
        // With five kinds left the whistle takes the sixth place, so D6, which used the wine
        // before, now brings the whistles from 2 to 1.
        yield return Hold(Key.D6);
        Check(Items.GetItemNum(Whistle) == 1, "an item of the table alone is used up, too");
    }

    IEnumerable<object> Collect()
    {
        // Read once before the hero moves, so that the first two legs of the walk are measured
        // against a fixed place.
        Vector3 first = Battle.Cur!.mPickableUsableItemObjMgr!.lstItems[0].GetPos();
        foreach (
            var (key, there) in new (Key, Func<bool>)[]
            {
                (Key.A, () => Hero.GetPos().X < first.X),
                (Key.W, () => Hero.GetPos().Z > first.Z - 1.6f), // a step away from them
                (Key.D, () => Items.GetAllItems().Count == 6),
            }
        )
        {
            // The key stays down over many frames while the condition is awaited, and has to be
            // released before the next direction is held.
            Hand.Hold(key);
            yield return Soon($"{key} has led the hero along the items", there);
            Hand.Release(key);
            yield return Pause(0.3f);
        }
    }

    IEnumerable<object> DodgeInNarrowWindow()
    {
        var (width, height) = (Window.Width, Window.Height);
        // The sum over the stacks, not the number of kinds, is compared after the dodge, since
        // using one of two items would leave the number of kinds as it was.
        int stored = Items.GetAllItems().Sum(item => item.stack);
        yield return Resize(NarrowWidth, NarrowHeight);
        yield return Picture("narrow");
        Check(LeaveButtonsFree(), "the items leave the hero's buttons free");
        Hand.Touch(1, TourHand.Middle(Battle.UI!.mUISkill!.btnDodgeSkill!.Node)!.Value);
        yield return Acts(DodgeAct);
        Hand.Lift(1);
        Check(Items.GetAllItems().Sum(item => item.stack) == stored, "who dodges uses no item");

        for (int place = 0; place < 3; place++)
        {
            yield return Back();
            yield return Tap("UIPause/Stick/Value");
            yield return Back();
            yield return Picture("stick");
            Check(LeaveButtonsFree(), "also when a setting has placed them anew");
            Check(LeaveStickFree(), "they leave the stick free, too, wherever it is");
        }
        yield return Resize(width, height);
    }

    static bool LeaveButtonsFree()
    {
        // The sixth item must end left of where the dodge button begins. The comparison is strict,
        // so edges that touch fail. A missing node throws here, which fails the leg as well.
        var (low, _) = TourHand.Span(Battle.UI!.mUISkill!.btnDodgeSkill!.Node)!.Value;
        var (_, high) = TourHand.Span(Battle.UI.mUISkill.At((int)ePlayerSkillChain.usableitem6)!.Node)!.Value;
        return high.X < low.X;
    }

    static bool LeaveStickFree()
    {
        var (low, _) = TourHand.Span(Battle.UI!.mJs5!.imBG!.Node)!.Value;
        var (_, high) = TourHand.Span(Battle.UI.mUISkill!.At((int)ePlayerSkillChain.usableitem1)!.Node)!.Value;
        return high.Y <= low.Y;
    }

    IEnumerable<object> Glaze()
    {
        yield return LineUp();
        yield return Hold(Key.D2);
        yield return Pause(0.6f);
        float life = Hero.GetHP();
        PlayerUstateAttr sum = Hero.mUstateMgr!.mUstateAttr;
        StrikeHero();
        Check(Has(Hero, Shield) && Hero.GetHP() == life && sum.fShield < sum.fShieldMax, "the shield takes the blow");
        yield return Picture("shield");
    }

    IEnumerable<object> Feather()
    {
        float[] ways = new float[2];
        for (int i = 0; i < ways.Length; i++)
        {
            yield return LineUp();
            float from = Hero.GetPos().X;
            yield return Hold(Key.D, 0.8f);
            ways[i] = Hero.GetPos().X - from;
            // Haste comes between the two runs, so the first is the measure for the second: after
            // 4 units without it, more than 5 are needed with it.
            if (i == 0)
                yield return Hold(Key.D3);
        }
        Check(Has(Hero, Haste) && ways[1] > ways[0] * 1.25f, "haste makes the same run longer");
        yield return Picture("haste");
    }
}
