/*
 * Walks through the map from locked chapters to the purchase of a ticket. Each part sets the scene
 * by giving the player exact amounts or won stages, then opens a card and reads its button, its
 * words or its refusal. The order counts, because stages once won stay won: Locks needs a fresh
 * save, and ShortOfTickets needs Kiln Heart to be open. The leg ends when the lobby has gone.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The map and the stages' cards: what is locked says why, and missing energy and tickets can be bought. The window
/// closes while a stage is being entered.
/// </summary>
sealed class MapLeg : GoodsLeg
{
    /// <summary>
    /// The variable that holds the chosen chapter, both in the client and in the server's record.
    /// </summary>
    const int MapChapter = 3002;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return Backdrop();
        yield return Locks();
        yield return PracticeCard();
        yield return Goals();
        yield return ShortOfEnergy();
        yield return NewChapters();
        yield return ShortOfTickets();
    }

    IEnumerable<object> Backdrop()
    {
        yield return Tap("UILobby/Money/Energy/Add");
        yield return Shown("UIRefill/Wood");
        yield return Pause(0.3f);
        yield return WideAndNarrow("backdrop");

        var blurred = (RenderTexture)UITextureCapture.GetBlurredTexture()!;
        var picture = new Texture(blurred.Width, blurred.Height, new byte[blurred.Width * blurred.Height * 4]);
        Draw.Read(blurred, picture);
        // Four bytes make a pixel, so the remainder picks one channel: bytes 0, 4 and 8 belong to
        // channel 0.
        double Mean(int channel) => picture.Pixels!.Where((_, i) => i % 4 == channel).Average(value => value);
        // Channel 0 is red and 2 is blue. A mean red of 90 passes with a blue of 50, as 90 is more
        // than 75, but fails with 60.
        Check(Mean(0) > 1.5 * Mean(2), "the backdrop has the warm colours of the hall, and nothing of its own popup");
        yield return Tap("UIRefill/Close");
    }

    IEnumerable<object> Locks()
    {
        yield return Tap("UILobby/Fight");
        yield return TapChapter(KilnHeart);
        yield return Refused("先打通「窑场」");
        Check(ChapterButton(KilnHeart)!.Find("Lock") is { IsLive: true }, "Kiln Heart looks locked");
        yield return WideAndNarrow("locked");
        // While the page or its button is missing, this gives null and there is nothing to tap
        // yet.
        yield return Tap("Kiln Yard", () => MapPage?.GetBtnByPveIdx(KilnYard)?.Node);
        yield return Refused("先打通「瓦市」");
        Check(Find("UIStageInfo") == null, "a locked stage opens no card");
        yield return Pause(1);
        yield return Hold(Key.Enter);
        yield return Reads("UIStageInfo", "瓦市");
        yield return Tap("UIStageInfo/Close");
        yield return Tap("UIChapterMap/Back");
    }

    IEnumerable<object> PracticeCard()
    {
        yield return OpenStage(Practice);
        Check(Find("UIStageInfo/Prizes") == null, "practice promises no stars and no rewards");
        yield return Pause(0.4f);
        yield return Picture("practice");
        yield return Leave();
    }

    /// <summary>The card has words for every star that a stage may ask for.</summary>
    IEnumerable<object> Goals()
    {
        // The row is the one that the card reads, so it has to be changed before the card opens.
        var row = SceneConfMgr.Instance.GetSceneConf(TileMarket)!;
        // Takes the names three at a time. When two are left, names[^1] repeats the second in the
        // third place.
        foreach (string[] names in BattleStar.Instance.mapStatus.Keys.Chunk(3))
        {
            (row.CondFunc1, row.CondArg1) = (names[0], "5000");
            (row.CondFunc2, row.CondArg2) = (names[1], "5000");
            (row.CondFunc3, row.CondArg3) = (names[^1], "5000");
            yield return OpenStage(TileMarket);
            // A goal without words would show its raw name, so none of the names may occur in the
            // card's text.
            Check(!names.Any(TextOf("UIStageInfo/Goals").Contains), $"{string.Join(", ", names)} are told in words");
            yield return Leave();
        }
    }

    IEnumerable<object> Leave()
    {
        yield return Tap("UIStageInfo/Close");
        yield return Tap("UIChapterMap/Back");
    }

    IEnumerable<object> ShortOfEnergy()
    {
        // Too little for the stage, while 100 coins are enough for wood, so the way out through
        // the refill window can be tested.
        yield return HaveExactly(Energy, 2);
        yield return HaveExactly(Coin, 100);
        yield return OpenStage(TileMarket);
        yield return Looks("UIStageInfo/Enter", Short);
        // The set drops equal colours, so one entry means that all labels agree. A button without
        // labels would give 0 and fail.
        var colors = TourHand.Labels(Find("UIStageInfo/Enter")).Select(label => label.Color).ToHashSet();
        Check(colors.Count == 1, "the cost has the colour of the button's text");
        yield return Pause(0.4f);
        Vector2 foe = TourHand.Middle(Find("UIStageInfo/Foes/Foe:001"))!.Value;
        // The finger stays down while the foe's name is read, since the tip goes away when it is
        // lifted.
        Hand.Touch(1, foe);
        yield return Reads("UIHudMsg/Mini", "掷瓦匠");
        yield return Picture("foe");
        Hand.Lift(1);
        yield return Gone("UIHudMsg/Mini");

        yield return Tap("UIStageInfo/Enter");
        yield return Tap("UIRefill/Eat");
        yield return Refused("甜糕不够");
        yield return Looks("UIRefill/Eat", Short);
        yield return Looks("UIRefill/Wood/Buy", Ready);
        yield return Picture("refill");
        yield return Tap("UIRefill/Wood/Buy");
        // The wood adds 30 to the 2 that he had.
        yield return Owns(Energy, 32);
        yield return Reads("UIRefill/Money/Energy", "32/60");
        yield return Tap("UIRefill/Close");
        yield return Looks("UIStageInfo/Enter", Ready);
        yield return Leave();
    }

    /// <summary>
    /// After a finished chapter, the map opens at one that is still to be won; otherwise where it was left, also after
    /// a restart.
    /// </summary>
    IEnumerable<object> NewChapters()
    {
        const string ClayCity = "第一章 陶城";
        const string Fair = "第二章 夜市";
        const string Heart = "窑心";
        yield return HaveExactly(Energy, 60);
        yield return HavePassed(TileMarket, KilnYard);
        // The banner must have been there first, or the check that it has left the card free would
        // prove nothing.
        yield return Shown("UIHudMsg/Banner");
        yield return OpenStage(KilnYard);
        Check(Find("UIHudMsg/Banner") == null, "the banner of the new level leaves the card's title free");
        yield return Tap("UIStageInfo/Close");
        // Beacon Roof is still to be won, so this chapter is not finished and the map stays with
        // it.
        yield return MapOpensAt(ClayCity);
        yield return HaveWonChapters(BeaconRoof);
        yield return MapOpensAt(Fair);
        // A look at another chapter must not take the place of the new one.
        yield return TapChapter(Practice);
        yield return MapOpensAt(Fair);
        yield return Tap("UIChapterMap/Back");
        yield return LogOut();
        // Restarted between logout and login, so that the choice can only come from what was
        // saved.
        Tour.Game.Server!.Restart();
        yield return LogIn();
        yield return MapOpensAt(Fair);
        yield return Pause(0.4f);
        yield return Picture("new-chapter");
        yield return TapChapter(KilnHeart);
        yield return MapOpensAt(Heart);
        // This chapter is chosen and then won, so the map must pass it by and open at the one
        // still to be won.
        yield return TapChapter(NightFair);
        yield return HaveWonChapters(NightFair);
        yield return MapOpensAt(Heart);
        yield return Pause(0.4f);
        yield return Picture("still-to-be-won");

        // As when the answer to an earlier choice comes after a later one was made.
        Me.mVar.SetVarComplex(MapChapter, TileMarket, 0, "");
        // The client already holds this value, so the wait shows that the tap reaches the server
        // even when nothing changes here.
        yield return TapChapter(TileMarket);
        yield return Until(
            "the server has the choice",
            () => Record.Variable.Single(variable => variable.Idx == MapChapter).Val32 == TileMarket
        );

        // As in a save from before the map remembered anything: a chapter that was won is not new.
        ScriptMgr.Instance.ScriptDoString("Send.SendVariableAndUpdate(Id.VAR_CHAPTER_SEEN + 2, 0)", out _);
        yield return MapOpensAt(ClayCity);

        yield return TapChapter(KilnHeart);
        yield return HaveWonChapters(KilnHeart);
        yield return MapOpensAt(Heart);
        yield return Tap("UIChapterMap/Back");
    }

    /// <summary>Sets the scene: all stages are won in the chapters to which these belong.</summary>
    static IEnumerable<object> HaveWonChapters(params int[] stages)
    {
        foreach (int stage in stages)
        {
            var chapter = SceneConfMgr.Instance.GetChapterByPVE(stage)!;
            // Goes through the stage numbers one by one, with both ends included: a chapter from
            // 101 to 103 gives three wins.
            for (int won = chapter.startscene; won <= chapter.endscene; won++)
                yield return HavePassed(won);
        }
    }

    IEnumerable<object> MapOpensAt(string chapter)
    {
        // An open map would only show its present page; it has to be closed so that it chooses its
        // chapter anew.
        if (Find("UIChapterMap") != null)
            yield return Tap("UIChapterMap/Back");
        yield return Pause(1);
        yield return Hold(Key.Enter);
        yield return Reads("UIChapterMap/Title", chapter);
    }

    IEnumerable<object> ShortOfTickets()
    {
        yield return HavePassed(KilnHeart);
        yield return HaveExactly(Energy, 30);
        // One short of the price of 10, so the refusal is tested right at its limit.
        yield return HaveExactly(Jade, 9);
        yield return GainsGone();
        yield return OpenStage(KilnHeart);
        yield return Reads("UIStageInfo/Tickets", "0/2");
        yield return Looks("UIStageInfo/Enter", Short);
        yield return Tap("UIStageInfo/Enter");
        yield return Refused("加一次要 10 琉璃，还不够");
        // Exactly the price, which must be enough and leave nothing.
        yield return HaveExactly(Jade, 10);
        yield return GainsGone();
        yield return Tap("UIStageInfo/Enter");
        yield return Reads("UIMessageBox", "今天的次数用完了。花 10 琉璃加一次？");
        yield return Tap("UIMessageBox/Yes");
        yield return Owns(Jade, 0);
        yield return Reads("UIStageInfo/Tickets", "1/2");
        yield return Looks("UIStageInfo/Enter", Ready);
        // The second purchase costs 15, and he has no jade left, so the refusal also shows that
        // the price has risen.
        yield return Tap("UIStageInfo/Tickets/Add");
        yield return Refused("加一次要 15 琉璃，还不够");
        yield return WideAndNarrow("tickets");
        yield return Tap("UIStageInfo/Lineup");
        yield return Reads("UILineup/Places", "替补");
        yield return Tap("UILineup/Close");
        yield return Tap("UIStageInfo/Enter");

        // The window closes when the lobby is no more, and the battle is still to come.
        yield return Until("the server lets him in", () => Lobby.Cur == null);
    }
}
