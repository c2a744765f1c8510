/*
 * Plays a newcomer's start from login through the guided first battle to the tips of his second
 * one, and checks what the guide shows on the way. Play runs its scenes in a fixed order, because
 * they share no fields and each one starts on the screen where the one before it stopped: TheWay
 * ends inside the first stage, TheKeys leaves that stage by its result, and TheLevel ends in the
 * ranks that TheCompanions first closes. Progress is read from the texts of the guide's overlay
 * and from marks in the server's record, so a changed wording in the guide makes the matching wait
 * fail.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A newcomer is led into his first battle and taught its keys; the win brings a level and opens the ranks.
/// </summary>
sealed class NewcomerLeg : Leg
{
    /// <summary>
    /// The Idx of the record's variable that holds the guide's progress. The three marks below are
    /// bit numbers within its Val32, which Marked tests.
    /// </summary>
    const int GuideMarks = 1100;
    const int RanksMark = 1;
    const int WayMark = 10;
    const int KeysMark = 11;
    const int Bun = 6;
    const int Gong = 5;

    public override bool MeetsGuides => true;

    /// <summary>
    /// Throws when the guide's overlay is not there, so KeeperSays looks for the bubble's text
    /// first and reads this only after it has been found.
    /// </summary>
    static UIGuideCtrls Overlay => Find("UIGuide")!.Get<UIGuideCtrls>()!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return TheWay();
        yield return TheKeys();
        yield return TheLevel();
        yield return TheCompanions();
    }

    IEnumerable<object> TheWay()
    {
        yield return KeeperSays("出战");
        yield return Picture("guide-fight");

        // Touches the spot directly by Hand, because this touch is meant to have no effect. The
        // half second after the lift gives a form time to open, so that the check would notice it.
        Hand.Touch(1, TourHand.Middle(Find("UILobby/Heroes"))!.Value);
        yield return Pause(0.1f);
        Hand.Lift(1);
        yield return Pause(0.5f);
        Check(OpenForm == null, "the mask keeps a tap from the other buttons");

        yield return Tap("UILobby/Fight");
        yield return KeeperSays("瓦市。");
        yield return Picture("guide-stage");
        yield return Back();
        // Going back from the map brings the keeper back to his first words: the guide follows the
        // player and does not run ahead of him.
        yield return KeeperSays("出战");
        yield return Tap("UILobby/Fight");
        // The map page may not be there yet. The chain then gives null instead of throwing, and
        // the node is looked up anew when the function is called again.
        yield return Tap("the first stage", () => MapPage?.GetBtnByPveIdx(TileMarket)?.Node);
        yield return KeeperSays("火力");
        yield return Picture("guide-enter");
        yield return InNarrowWindow();
        yield return Tap("UIStageInfo/Enter");
        yield return Running(TileMarket);
        yield return Marked(WayMark);
    }

    IEnumerable<object> InNarrowWindow()
    {
        // The size is noted before the change, so that the last step can restore whatever the
        // window had.
        var (width, height) = (Window.Width, Window.Height);
        yield return Resize(NarrowWidth, NarrowHeight);
        yield return Picture("guide-narrow");
        var bubble = Corners("UIGuide/Bubbles/bg");
        var button = Corners("UIStageInfo/Enter");
        var cost = Corners("UIStageInfo/Cost");
        // The bubble's rightmost corner must lie left of the button's leftmost one, so the two
        // cannot overlap at any height. The next check does the same along Y with the cost.
        Check(bubble.Max(corner => corner.X) < button.Min(corner => corner.X), "the bubble leaves the button free");
        Check(bubble.Min(corner => corner.Y) > cost.Max(corner => corner.Y), "and the cost, of which it tells");
        yield return Resize(width, height);
    }

    /// <summary>
    /// Gives the four corners of a part that must exist, else it throws. Callers take only minima
    /// and maxima, so the order of the corners does not matter.
    /// </summary>
    static Vector3[] Corners(string part)
    {
        var corners = new Vector3[4];
        Find(part)!.Get<UiRect>()!.Corners(corners);
        return corners;
    }

    IEnumerable<object> TheKeys()
    {
        yield return SkipStory();
        yield return Teaches("W A S D");
        // J belongs to the next lesson. Pressed too early it must change nothing, so the same tip
        // is expected again after half a second.
        yield return Hold(Key.J);
        yield return Pause(0.5f);
        yield return Teaches("W A S D");
        yield return Learn(Key.D, "按 J");
        yield return Picture("keys");
        // Has to come while J is being taught, since the ring is compared with the attack button.
        // Learning J would move the guide on to the next lesson.
        yield return RingInNarrowWindow();
        yield return Learn(Key.J, "空格");
        yield return Learn(Key.Space, "H、U、I");
        // Compared with exactly 1, the full share of life, so even the smallest hit during the
        // lessons fails here.
        Check(Hero.GetHPR() == 1, "nobody hits him before he knows his keys");
        Check(Battle.Cur!.mFightTimeEllaps == 0, "and the lessons do not cost him the star for speed");
        // Puts all NPCs on one spot, 7 units along X from the hero, before he uses his ultimate.
        // The tip must still be missing 0.3 seconds after the key, and the praise may come only
        // later.
        foreach (PlayerObj enemy in Battle.Cur.GetAllNPCs().lstPlayers)
            enemy.SetPos(Hero.GetPos() + new Vector3(7, 0, 0));
        yield return Hold(Key.H);
        yield return Pause(0.3f);
        Check(Find("UIGuide/Tip") == null, "the ultimate is praised only once there is somebody to hit");
        yield return Teaches("就这么打");
        yield return Picture("ultimate");
        // An enemy fights once his AI bears its default name again. With no enemy near, the
        // pattern does not match and the wait goes on.
        yield return Until(
            "then they fight",
            () => Nearest(Battle.Cur!, Hero) is { } enemy && enemy.GetAIName() == enemy.sDefaultAIName
        );
        Check(Battle.Cur!.mFightTimeEllaps > 0, "and the clock runs");
        yield return Marked(KeysMark);
        yield return Fight("the stage ends", () => HasEnded);
        yield return Tap("UIResult/Back");
    }

    /// <summary>The ring of a lesson follows its button.</summary>
    IEnumerable<object> RingInNarrowWindow()
    {
        var (width, height) = (Window.Width, Window.Height);
        yield return Resize(NarrowWidth, NarrowHeight);
        Node button = Battle.UI!.mUISkill!.btnAttack!.Node;
        // A narrower window moves the button, so the ring has to be placed again. The distance
        // allows only for rounding.
        Check(
            Vector3.Distance(Find("UIGuide/TipClick")!.Position, button.Position) < 0.01f,
            "the ring is on the button"
        );
        yield return Resize(width, height);
    }

    IEnumerable<object> TheLevel()
    {
        yield return Shown("UILobby/Progress");
        // Read before the level-up is announced: the bar still shows the old state, 0 of 100, and
        // runs on from there.
        Check(TextOf("UILobby/Progress") == "0/100", "the bar begins where it was left");
        yield return Until("the level-up is announced", () => TextOf("UIHudMsg").Contains("2 级"));
        yield return Pause(0.5f);
        yield return Picture("level-up");
        yield return Shown("UIFuncOpen");
        yield return Pause(0.5f);
        // The sign must be missing while the announcement is open and present after it has closed,
        // which the check below the mark confirms.
        Check(Find("UILobby/UIRank/Sign") == null, "the door waits for its sign");
        yield return Picture("ranks-open");
        yield return Back();
        yield return Gone("UIFuncOpen");
        yield return Marked(RanksMark);
        Check(
            Find("UILobby/UIRank/Sign") != null && Find("UIGuide/Mask") == null,
            "the hall is whole and free, also for the hasty"
        );
        // Only the end is compared, so the check holds for any amount of experience carried over
        // into level 2.
        Check(TextOf("UILobby/Progress").EndsWith("/200", StringComparison.Ordinal), "the bar is that of level 2");
        yield return Tap("UILobby/UIRank");
        yield return Until("the ranks are open", () => OpenForm?.Node.Name.StartsWith("UIRank") == true);
    }

    /// <summary>What is new in his second battle is told when there is room, one after the other.</summary>
    IEnumerable<object> TheCompanions()
    {
        yield return Back();
        yield return HavePassed(KilnYard);
        yield return EnterStage(KilnYard);
        yield return Pause(0.5f);
        // The item is given soon after the start, while the stage's name is on the screen. Its tip
        // has to wait, so one second later no notice may be there.
        Battle.BattleUsableItemMgr!.AddItemByIdx(Bun, 1);
        yield return Pause(1);
        Check(Find("UIHudMsg/Notify") == null, "nothing lies over the stage's name");
        foreach (string news in (string[])["捡到包子", "按 L", "按 N"])
        {
            // KeepAlive stands inside the condition so that it runs at every poll; a hero who fell
            // while reading would end the battle before the tips are through.
            yield return Until($"he reads \"{news}\"", () => KeepAlive() && TextOf("UIHudMsg/Notify").Contains(news));
            yield return Pause(0.5f);
            yield return Picture("news");
        }
        yield return AfterBanner();
    }

    /// <summary>A tip that has begun is read to its end, and the next ones come after a banner, too.</summary>
    IEnumerable<object> AfterBanner()
    {
        // No step is yielded between these three calls, so tip, banner and item compete for the
        // screen at once, while the tip about N is still being read.
        Tell("ShowSceneFastTip(1, '往前走')");
        Tell("ShowSceneTip(1, '第二波')");
        Battle.BattleUsableItemMgr!.AddItemByIdx(Gong, 1);
        yield return Until("the banner is shown", () => Find("UIBattle/Wave") != null);
        Check(TextOf("UIHudMsg/Notify").Contains("按 N"), "a banner leaves him the tip");
        yield return Until("he reads of the gong", () => KeepAlive() && TextOf("UIHudMsg/Notify").Contains('锣'));
        Check(Find("UIBattle/Wave") == null, "once the banner has gone");
        yield return CutOff();
    }

    /// <summary>A tip that the battle's end cuts off comes again in the next battle.</summary>
    IEnumerable<object> CutOff()
    {
        // Ends the battle while the tip about the gong is showing. No gong is added in the next
        // stage, so the text seen there must be the tip that was cut off.
        Battle.Cur!.TriggerLevelPass();
        yield return Tap("UIResult/Next");
        yield return Running(BeaconRoof);
        yield return Until("he reads of the gong again", () => KeepAlive() && TextOf("UIHudMsg/Notify").Contains('锣'));
    }

    /// <summary>
    /// The text is pasted into the script as code, so it has to be a whole call with its own
    /// quotes: "ShowSceneTip(1, '第二波')" runs as BattleUtils.ShowSceneTip(1, '第二波').
    /// </summary>
    static void Tell(string tip) => ScriptMgr.Instance.ScriptDoString($"BattleUtils.{tip}", out _);

    /// <summary>
    /// Waits for the typewriter to finish as well as for the words, so that pictures show the whole
    /// sentence.
    /// </summary>
    static Step KeeperSays(string words) =>
        Until(
            $"the keeper has said \"{words}\"",
            () =>
                Find("UIGuide/Bubbles/txt")?.Get<UILabelTypeWriter>() is { IsDoing: false }
                && Overlay._sLastBubbleText.Contains(words)
        );

    static Step Teaches(string words) =>
        Until($"the tip says \"{words}\"", () => TextOf("UIGuide/Tip").Contains(words));

    /// <summary>Presses a key, again if need be, until the next lesson comes.</summary>
    IEnumerable<object> Learn(Key key, string next)
    {
        // The tip is read before each press, so no key is pressed if the next lesson is already
        // there, and none after it has come.
        for (int tries = 0; !TextOf("UIGuide/Tip").Contains(next); tries++)
        {
            // Allows 30 presses, numbered 0 to 29; the check fails on the next round instead of
            // pressing forever.
            Check(tries < 30, $"{key} leads on to \"{next}\"");
            yield return Hold(key);
            yield return Pause(0.25f);
        }
    }

    /// <summary>
    /// Looks in the record, not on the screen. A variable that does not exist yet counts as a mark
    /// not set, and the wait goes on.
    /// </summary>
    Step Marked(int mark) =>
        Until(
            $"the server has the mark {mark}",
            () => Record.Variable.Any(marks => marks.Idx == GuideMarks && GameUtils.TestBit(marks.Val32, mark))
        );
}
