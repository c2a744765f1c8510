/*
 * Compares what the stage card promises with what the player really gains and pays. For each stage
 * Play wins once, earns the third star and wins again, and both Win and EarnStars hand the card's
 * list to Brings, which counts the items around the deed. The card is read anew each time, since
 * it may promise something else after the first win. RunOutOfEnergy comes last and sets the
 * player's energy, coins and cakes to exact numbers.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A win brings and costs what the stage's card says, the first time and the next. Three stars bring what it says, too.
/// </summary>
sealed class PromisesLeg : GoodsLeg
{
    static readonly int[] stages = [TileMarket, KilnYard, BeaconRoof, NightFair, KilnHeart];

    /// <summary>The three bits of the stars.</summary>
    const int AllStars = 7;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        foreach (int stage in stages)
        {
            yield return Win(stage);
            yield return EarnStars(stage);
            yield return Win(stage);
        }
        yield return RunOutOfEnergy();
    }

    /// <summary>The items that a list of the card shows: how many of each kind.</summary>
    static Dictionary<int, long> Promised(string list) =>
        Find(list)?.Get<UIItemButtonList>()!.lstItems.ToDictionary(item => item.idx, item => item.num) ?? [];

    IEnumerable<object> Win(int stage)
    {
        yield return GainsGone();
        yield return OpenStage(stage);
        yield return Pause(0.4f);
        yield return Picture($"card-{stage}");
        // The list exists only while the card is open, so it is read before the card is closed and
        // the win begins.
        var promised = Promised("UIStageInfo/Rewards");
        // The cost goes in as a negative gain, so Brings can check it like a reward: a cost of 6
        // becomes -6.
        promised[Energy] = -long.Parse(TextOf("UIStageInfo/Cost"));
        yield return Tap("UIStageInfo/Close");
        yield return Tap("UIChapterMap/Back");
        yield return Brings(promised, $"a win of stage {stage}", HavePassed(stage));
    }

    IEnumerable<object> EarnStars(int stage)
    {
        yield return GainsGone();
        yield return OpenStage(stage);
        var promised = Promised("UIStageInfo/ForStars/Items");
        // Promised gives an empty dictionary if the list is not found, and Brings would then have
        // nothing to compare and pass.
        Check(promised.Count > 0, "the card tells what three stars bring");
        // 7 - 1 = 6, which is 110 in bits: two stars are set and one is missing.
        GameSend.SendVariableAndUpdate(StarsVariable + stage, AllStars - 1);
        yield return Answered();
        Check(Find("UIStageInfo/ForStars") != null, "two stars are not enough");
        yield return Brings(promised, "the third star", Earn(stage));
        yield return Gone("UIStageInfo/ForStars");
        yield return Tap("UIStageInfo/Close");
        yield return Tap("UIChapterMap/Back");
    }

    /// <summary>
    /// As an iterator it sends nothing when it is called. The third star is set only when Brings
    /// yields it, after the items have been counted.
    /// </summary>
    static IEnumerable<object> Earn(int stage)
    {
        GameSend.SendVariableAndUpdate(StarsVariable + stage, AllStars);
        yield return Answered();
    }

    /// <summary>
    /// The next stage asks for energy, whether it is entered from the map or from the one before, and both offer some.
    /// </summary>
    IEnumerable<object> RunOutOfEnergy()
    {
        yield return GainsGone();
        yield return OpenStage(TileMarket);
        int cost = int.Parse(TextOf("UIStageInfo/Cost"));
        // With exactly the cost in hand, the win leaves 0, so the next stage can't be paid for.
        yield return HaveExactly(Energy, cost);
        yield return Tap("UIStageInfo/Enter");
        yield return Running(TileMarket);
        Battle.Cur!.TriggerLevelPass();
        yield return Owns(Energy, 0);
        // These amounts decide how the two offers end: without a cake eating is refused, while the
        // coins pay for the wood.
        yield return HaveExactly(Coin, 100);
        yield return HaveExactly(Cake, 0);
        yield return Looks("UIResult/Next", Short);
        yield return Pause(1);
        yield return WideAndNarrow("no-energy");
        yield return Tap("UIResult/Next");
        yield return Tap("UIRefill/Eat");
        yield return Refused("甜糕不够");
        // The lower bound of the message must lie beyond the upper bound of the title, so that the
        // two don't overlap in height.
        float below = TourHand.Span(Find("UIHudMsg/Notify"))!.Value.Low.Y;
        Check(TourHand.Span(Find("UIResult/Win"))!.Value.High.Y < below, "the refusal leaves the title free");
        yield return WideAndNarrow("refill");
        yield return Tap("UIRefill/Wood/Buy");
        yield return Looks("UIResult/Next", Ready);
        yield return Back();
        yield return Gone("UIRefill");
        yield return TapItem("UIResult/Rewards", Coin);
        yield return Shown("UIHudMsg/Mini");
        yield return Back();
        yield return Gone("UIHudMsg/Mini");
        yield return Tap("UIResult/Next");
        yield return Running(KilnYard);
    }

    IEnumerable<object> Brings(Dictionary<int, long> promised, string what, IEnumerable<object> deed)
    {
        // Taken before the deed runs, and only for the promised kinds. With 30 energy before and
        // -6 promised, 24 must be left; a gain that the card does not mention goes unnoticed.
        var before = promised.Keys.ToDictionary(kind => kind, Owned);
        yield return deed;
        foreach (var (kind, count) in promised)
            Check(
                Owned(kind) == before[kind] + count,
                $"{what} brings {count} of {kind}, not {Owned(kind) - before[kind]}"
            );
    }
}
