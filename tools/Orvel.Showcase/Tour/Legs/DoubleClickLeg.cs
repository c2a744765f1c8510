/*
 * Clicks twice on buttons that spend, give, accept or choose, and checks that each pair of clicks
 * counts once. Twice does the clicking: the second click goes to the same spot on the screen, even
 * if another button has appeared there. Most parts first set or note an amount and then compare it
 * with what one click should cost or bring. The parts share one account, so stages, coins and open
 * forms carry over, and Enter has to come right before Gains, which plays the stage that it opens.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A player who clicks everything twice spends and gives away once, and sees what he has opened.
/// </summary>
sealed class DoubleClickLeg : GoodsLeg
{
    const string Goods = "UIShop/Today/Goods";

    /// <summary>Seconds from one click to the next. The buttons' own pause is shorter.</summary>
    const float Apart = 0.35f;

    /// <summary>Seconds that <see cref="Leg.Tap(string)"/> takes.</summary>
    const float Tapping = 0.23f;

    /// <summary>Enough experience for the first two level-ups of a run, but not for the third.</summary>
    const int TwoLevels = 250;

    static BattleChapterRun Run => GameContext.mClient!.mChapterRun;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return Friends();
        yield return Letters();
        yield return GiftCode();
        // The later parts need a stage that has been passed. The windows that announce its rewards
        // have to be gone before the next click.
        yield return HavePassed(TileMarket);
        yield return GainsGone();
        yield return Task();
        yield return Shop();
        yield return Gear();
        yield return Enter();
        yield return Gains();
    }

    /// <summary>Two clicks on the same spot, whatever has become of the button in between.</summary>
    IEnumerable<object> Twice(string what, Func<Node?> part)
    {
        // Filled while Tap looks for the button, and used for the second click after the button
        // may have gone.
        Vector2 at = default;
        yield return Tap(
            what,
            () =>
            {
                var node = part();
                // If the button has no place on the screen, the last known one is kept.
                at = TourHand.Middle(node) ?? at;
                return node;
            }
        );
        // Tap has already used 0.23 of the 0.35 seconds, so 0.12 remain.
        yield return Pause(Apart - Tapping);
        // Touches the bare spot and looks for no button, as a finger would.
        Hand.Touch(1, at);
        yield return Pause(0.05f);
        Hand.Lift(1);
        yield return Pause(0.1f);
        yield return Answered();
    }

    IEnumerable<object> Twice(string path) => Twice(path, () => Find(path));

    /// <summary>
    /// Counts the entries for friends in the player's record that have this status. The range
    /// includes its start but not its end.
    /// </summary>
    int Relations(int status) =>
        Record.Evt.Count(evt =>
            evt.Idx is >= Codes.EVENT_BUDDY_START and < Codes.EVENT_BUDDY_END && evt.ArgA == status
        );

    IEnumerable<object> Friends()
    {
        yield return Tap("UILobby/UIFriends");
        yield return Until("two ask to be friends", () => Relations(Codes.BUDDY_STATUS_ADDING) == 2);
        yield return Twice("UIFriends/People/Accept");
        // The list moves up after the first click, so the second one may land on the next person.
        // Then nobody would be left waiting.
        Check(Relations(Codes.BUDDY_STATUS_ADDING) == 1, "the second one is not accepted too");
        yield return Twice("UIFriends/People/Accept");
        Check(Relations(Codes.BUDDY_STATUS_NORMAL) == 2, "now he is");

        yield return Twice("UIFriends/People/Remove");
        // The second click falls where the question may have opened, and must not answer it. Both
        // are still friends.
        Check(UIMessageBox.IsActive() && Relations(Codes.BUDDY_STATUS_NORMAL) == 2, "the game asks first");
        yield return Pause(0.3f);
        yield return Picture("remove");
        yield return Twice("UIMessageBox/Yes");
        yield return Until("one friend is removed", () => Relations(Codes.BUDDY_STATUS_NORMAL) == 1);
        Check(!UIMessageBox.IsActive(), "and no other one is asked about");

        yield return Tap("UIFriends/People/Talk");
        yield return Twice("UIChat/Private/Knock");
        yield return Pause(1);
        // Counts only the knocks that he has sent himself, found by sound and sender.
        int knocks = ChatMgr
            .Instance.GetPrivateChatSessionByIndex(0)
            .mChatList.mListChat.Count(line => line.HasAudio && line.lSender == Me.GetID());
        Check(knocks == 1, $"he has knocked once, not {knocks} times");
        yield return Back();
        yield return Back();
    }

    IEnumerable<object> Letters()
    {
        yield return Tap("UILobby/UIMail");
        // Letters of the same second come in either order.
        GameMail? letter = null;
        // The search also keeps the letter that it found, because the amount of its gift is needed
        // below.
        yield return Tap(
            "a letter with a gift",
            () => Widget<UIMailBtn>("UIMail/Letters", row => (letter = row.mMail)?.CanExtractItem() == true)
        );
        long gift = letter!.src.Args.Where(item => item.Idx == Coin).Sum(item => item.Num);
        long coins = Owned(Coin);
        yield return Twice("UIMail/Open/Take");
        yield return Shown("UIMail/Open/Taken");
        // The gift has to be more than nothing, or the sum would be right even if no coins had
        // come.
        Check(
            gift > 0 && Owned(Coin) == coins + gift,
            $"the gift has come once; {Owned(Coin) - coins} coins have come"
        );
        // A second request would be refused by the server and the player would read about it. No
        // such message may appear.
        Check(
            Find("UIHudMsg/Notify") == null,
            $"there is no refusal: {Find("UIHudMsg/Notify/Text")?.Get<Label>()?.Text}"
        );
        yield return GainsGone();
        int letters = Me.mMailManager.mNormalMails.Count;
        yield return Twice("UIMail/Open/Delete");
        // After the deletion the next letter may take the same place, so a second one could have
        // gone with it.
        Check(Me.mMailManager.mNormalMails.GetAllValidMails().Count == letters - 1, "one letter is gone");
        yield return Back();
    }

    IEnumerable<object> GiftCode()
    {
        yield return Tap("UILobby/UISettings");
        yield return Type("UISettings/Gift/Input", "KILNFIRE");
        long jade = Owned(Jade);
        yield return Twice("UISettings/Gift/Send");
        // One use of the code brings 30. The amount before was noted after typing, right before
        // the button.
        yield return Owns(Jade, jade + 30);
        yield return Back();
        yield return GainsGone();
    }

    IEnumerable<object> Task()
    {
        yield return Tap("UILobby/UIQuests");
        long coins = Owned(Coin);
        yield return Twice("UIQuests/Claim");
        // The reward of one task is 50, and a second claim would show as more.
        yield return Owns(Coin, coins + 50);
        yield return Back();
        yield return GainsGone();
    }

    IEnumerable<object> Shop()
    {
        yield return HavePassed(KilnYard); // or no tickets would be sold
        yield return GainsGone();
        // Round amounts make each payment readable: 1000 coins less 60 for wood are 940, while
        // paying twice would leave 880.
        yield return HaveExactly(Coin, 1000);
        yield return HaveExactly(Jade, 100);
        yield return HaveExactly(Energy, 0);
        yield return Tap("UILobby/UIShop");
        yield return Twice($"{Goods}/Offer:000/Buy");
        yield return Owns(Energy, 30);
        Check(Owned(Coin) == 940, $"wood was paid once; {Owned(Coin)} are left");

        yield return Tap("UIShop/SuppliesTab");
        yield return Twice("UIShop/Supplies/Energy/Buy");
        // The 30 from the wood and 60 more. The price is 10 jade, so 100 become 90.
        yield return Owns(Energy, 90);
        Check(Owned(Jade) == 90, $"energy was paid once; {Owned(Jade)} are left");
        yield return Twice("UIShop/Supplies/Tickets/Buy");
        Check(UIMessageBox.IsActive(), "a ticket is asked for");
        yield return Twice("UIMessageBox/Yes");
        // A single ticket brings 90 down to 80. The first pair of clicks only opens the question,
        // and the second pair answers it.
        yield return Owns(Jade, 80);

        yield return Tap("UIShop/LotsTab");
        yield return DrawsOne(Twice("UIShop/Draw"));
        yield return Back();
        yield return GainsGone();
    }

    IEnumerable<object> Gear()
    {
        // Enough of each material for more than one step, so that a second level would not fail
        // merely for lack of it.
        yield return HaveItem(Codes.ITEM_EXP, 600);
        yield return HaveItem(Clay, 50);
        yield return HaveItem(Glaze, 20);
        yield return HaveItem(Cloth, 12);
        yield return GainsGone();
        yield return Tap("UILobby/UIBag");
        yield return Tap("UIBag/GearTab");
        yield return TapItem("UIBag/Gear", Wraps);
        yield return TwiceCaption("升 级");
        Check(LevelOf(Wraps) == 2, $"the wraps are of level 2, not {LevelOf(Wraps)}");
        yield return Tap("UIItemView/Close");

        yield return Tap("UIBag/WorkshopTab");
        // The item's button and the button that makes it lie side by side, so the way goes up to
        // their common parent and down again.
        yield return Twice(
            "the recipe of the dress",
            () => ItemButton("UIBag/Workshop", FlameDress)?.Parent?.Find("Make")
        );
        yield return Owns(FlameDress, 1);
        yield return GainsGone();
        yield return Tap("UIBag/GearTab");
        yield return TapItem("UIBag/Gear", FlameDress);
        yield return TwiceCaption("穿 上");
        // The dress has to be in a slot of one of his roles. If the second click had taken it off
        // again, no slot would hold it.
        Check(Record.Role.Any(role => role.Variable.Any(slot => slot.Val32 == FlameDress)), "he wears the dress");
        yield return Picture("dress");
        yield return Tap("UIItemView/Close");
        yield return Back();
    }

    /// <summary>
    /// These buttons are found by their text. The label is only a part of the button, so its parent
    /// is what gets clicked.
    /// </summary>
    IEnumerable<object> TwiceCaption(string caption) =>
        Twice(caption, () => Widget<Label>("UIItemView/Actions", label => label.Text == caption)?.Parent);

    IEnumerable<object> Enter()
    {
        // Without energy, the first click on the way in opens the form for more of it instead of
        // the stage.
        yield return HaveExactly(Energy, 0);
        yield return HaveExactly(Cake, 3);
        yield return HaveExactly(Coin, 1000);
        yield return GainsGone();
        yield return OpenStage(TileMarket);
        yield return Twice("UIStageInfo/Enter");
        yield return Pause(0.5f);
        yield return Picture("no-energy");
        // The second click must not fall through and close the form that the first one has opened.
        Check(OpenForm?.Node.Name == "UIRefill", "the ways to more energy stay open");
        yield return Twice("UIRefill/Eat");
        yield return Owns(Cake, 2);
        yield return Twice("UIRefill/Wood/Buy");
        Check(Owned(Coin) == 940, $"wood was paid once; {Owned(Coin)} are left");
        yield return Back();
        // Now there is energy, so this pair starts the stage once. Gains waits until it runs.
        yield return Twice("UIStageInfo/Enter");
    }

    /// <summary>Two levels at once offer two gains, one after the other at the same place.</summary>
    IEnumerable<object> Gains()
    {
        yield return Running(TileMarket);
        Battle.Cur!.TriggerLevelPass();
        yield return Shown("UIResult/Next");
        // Written after the win and before the button, which turns experience into levels and
        // choices.
        Run.mBattleSave!.NBattleExp = TwoLevels;
        yield return Twice("UIResult/Next");
        // The second gain appears where the first one was, right under the second click, which
        // must not take it unseen.
        yield return Twice("the advised gain", () => AdvisedGain);
        yield return Pause(0.5f);
        yield return Picture("second-gain");
        // Level 3 means that both levels have been reached, and a card that is still advised means
        // that only one gain was taken.
        Check(AdvisedGain != null && Run.mBattleSave.NBattleLvl == 3, "the second choice is still open");
    }
}
