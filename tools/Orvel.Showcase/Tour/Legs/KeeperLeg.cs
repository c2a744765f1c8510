/*
 * Walks a new player through the hall: past its guide, to a locked door, into talks with the
 * keeper and through an unlock that is held back by a screen. The order matters, because stages
 * passed in one part stay passed in the next and change what the hall opens and what the keeper
 * says. Listen and Choice drive the talks, one tapping through the lines and the other finding an
 * answer. Memory ends the leg with three visits to the practice.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The hall's guide is skipped, a locked door says why, the keeper gives advice, and an unused effect leaves the
/// memory.
/// </summary>
sealed class KeeperLeg : Leg
{
    const int KeysGuide = 11;

    /// <summary>
    /// Play begins with a tap on the guide's Skip, so the guides have to come up in this leg.
    /// </summary>
    public override bool MeetsGuides => true;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return Tap("UIGuide/Skip");
        yield return Answered();
        Check(
            FuncOpenMgr.Instance.DetectGuideStart() == KeysGuide,
            "the keys of the first fight are still to be taught"
        );
        yield return StillHall();
        yield return LockedDoor();
        yield return Talk();
        yield return LevelBehindAScreen();
        yield return Greetings();
        yield return Memory();
    }

    /// <summary>
    /// Waits until the hall allocates nothing for a second. A heartbeat or a push may come at any time, so one quiet
    /// stretch is enough.
    /// </summary>
    static Step StillHall()
    {
        long allocated = 0;
        int quietFrames = 0;
        return Until(
            "a still hall allocates nothing for a second",
            () =>
            {
                // The runtime's counter is a running total for this thread, so two equal readings
                // mean that it allocated nothing in between. The first poll compares with 0 and
                // merely sets the mark. One allocation starts the count of 60 again.
                long now = GC.GetAllocatedBytesForCurrentThread();
                quietFrames = now == allocated ? quietFrames + 1 : 0;
                allocated = now;
                return quietFrames >= 60;
            },
            seconds: 10
        );
    }

    IEnumerable<object> LockedDoor()
    {
        yield return Tap("UILobby/UIRank");
        yield return Until("the door says why it is shut", () => TextOf("UIHudMsg").Contains("2级开启"));
        Check(OpenForm == null, "the ranks stay shut");
        yield return Picture("locked");
    }

    IEnumerable<object> Talk()
    {
        yield return Tap("UILobby/Keeper");
        yield return Listen(() => Choice("怎样才能变强？") != null);
        yield return WideAndNarrow("choices");
        yield return Tap("the first question", () => Choice("怎样才能变强？"));
        // Five characters are enough to know the answer by, even if the rest of it is not shown
        // yet. A text shorter than that would make the range throw.
        string advice = DirectTranslationMgr.Find("多赢几场，人就结实了。|攒下的细泥别留着，去「英雄」里给兵器升级。");
        yield return Until("she answers", () => TextOf("UINPCDialog").Contains(advice[..5]));
        yield return Pause(0.5f);
        yield return Picture("advice");
        yield return Listen(() => Choice("我该走了。") != null);
        yield return Tap("the farewell", () => Choice("我该走了。"));
        yield return Listen(() => Find("UINPCDialog") == null);
        yield return Shown("UILobby/Fight");
    }

    /// <summary>Taps through the spoken lines, until the condition holds.</summary>
    IEnumerable<object> Listen(Func<bool> done)
    {
        yield return Pause(1);
        // The condition is tested before each tap, so no tap follows once it holds, and an open
        // choice is not hit by accident. After 20 taps without success, about 1 + 20 × 0.65 = 14
        // seconds, the check fails.
        for (int taps = 0; !done(); taps++)
        {
            Check(taps < 20, "the talk goes on");
            Hand.Touch(1, new(Draw.Width * 0.7f, Draw.Height * 0.1f));
            yield return Pause(0.05f);
            Hand.Lift(1);
            yield return Pause(0.6f);
        }
    }

    /// <summary>
    /// Gives the parent of the label with exactly this text, or null if there is none, so it serves
    /// both as a condition and as the target of a tap.
    /// </summary>
    static Node? Choice(string text) =>
        TourHand.Labels(Find("UINPCDialog/Choices")).FirstOrDefault(label => label.Text == text)?.Node.Parent;

    IEnumerable<object> LevelBehindAScreen()
    {
        // The win arrives while the heroes' screen covers the hall. UIFuncOpen is awaited after
        // the way back, and it must go away by itself, since nothing taps it.
        yield return Tap("UILobby/Heroes");
        yield return HavePassed(TileMarket);
        yield return Back();
        yield return Shown("UIFuncOpen");
        yield return Gone("UIFuncOpen");
    }

    /// <summary>She speaks of a stage only once all before it are won, too.</summary>
    IEnumerable<object> Greetings()
    {
        // Kiln Heart is won here while Beacon Roof is not, so she still speaks of the beacon. Her
        // line about Kiln Heart is due after the next two wins, when no gap is left before it.
        yield return HavePassed(KilnYard, KilnHeart);
        yield return Greets("坐，烤烤手。窑王还占着烽台，急也没用。");
        yield return HavePassed(BeaconRoof, NightFair);
        yield return Greets("连窑心都静了，全城都在说你。坐，烤烤手。");
    }

    IEnumerable<object> Greets(string greeting)
    {
        yield return Tap("UILobby/Keeper");
        yield return Until(
            greeting,
            () => TextOf("UINPCDialog").Contains(DirectTranslationMgr.Find(greeting)[..5], StringComparison.Ordinal)
        );
        yield return Listen(() => Choice("我该走了。") != null);
        yield return Tap("the farewell", () => Choice("我该走了。"));
        yield return Listen(() => Find("UINPCDialog") == null);
        yield return Shown("UILobby/Fight");
    }

    IEnumerable<object> Memory()
    {
        const string unused = "ui/silent";
        var effects = EffectResourceMgr.Instance;
        // Loads the effect once, before the loop, and nothing below asks for it again except to
        // see whether it is cached. It must outlast two entries into a stage and be gone at the
        // third.
        effects.GetEffectPrefab(unused, false);
        foreach (bool kept in (bool[])[true, true, false])
        {
            yield return EnterStage(Practice);
            Check(
                effects.CheckResInCache(unused) == kept,
                $"an effect that nobody needs is {(kept ? "kept" : "gone")}"
            );
            yield return Pause(1);
            yield return Back();
            yield return Tap("UIPause/Leave");
            yield return LobbyStands();
        }
    }
}
