using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A player who falls is soon back in the fight: by a revive, then by another try. Stories that he has heard are not
/// told again. From the title on, he presses the main button of a screen by a key.
/// </summary>
sealed class SecondTryLeg : MovesLeg
{
    const int Gourd = 2;

    static Battle Battle => Orvel.Battle.Cur!;

    public override IEnumerable<object> Play()
    {
        yield return Answer("UILogin/Start", Key.Enter);
        yield return LobbyStands();
        yield return OpenStage(TileMarket);
        yield return Answer("UIStageInfo/Enter", Key.Space);
        yield return Running(TileMarket);
        yield return Story();

        yield return Fall();
        Check(!TextOf("UIResult/Hint").Contains("H、U"), "after a defeat he is told what he can upgrade");
        yield return Answer("UIResult/Revive", Key.Space, "revive");
        yield return Running(TileMarket);
        yield return Until("he is told the keys again", () => Find("UIBattle/StartHint") != null, 2);
        float top = TourHand.Span(Find("UIBattle/StartHint"))!.Value.High.Y;
        Check(top <= TourHand.Span(Find("UIBattle/Shout"))!.Value.Low.Y, "below the word that he is revived");
        yield return Picture("revived");
        yield return StraightToTheFight();

        long energy = UserFunc.ItemPackage!.GetEnergyNum();
        yield return Fall();
        Check(TextOf("UIResult/Hint").Contains("H、U"), "after the second in a row, he is told of his skills");
        yield return Answer("UIResult/Again", Key.Enter, "again");
        yield return Until("the stage is left", () => Find("UIResult") == null);
        yield return Running(TileMarket);
        Check(Hero.GetHPR() == 1, "he has all his life");
        Check(UserFunc.ItemPackage!.GetEnergyNum() >= energy, "only a win costs energy");
        yield return StraightToTheFight();
        yield return ByWayOfTheTown();
        yield return TheKing();
    }

    /// <summary>
    /// A player who goes back to the town after a defeat is not told the story again, either. If he leaves after a
    /// revive, without perks or items, he is not asked whether to continue: a new run has more, since it has a revive.
    /// </summary>
    IEnumerable<object> ByWayOfTheTown()
    {
        yield return Fall();
        yield return Tap("UIResult/Back");
        yield return LobbyStands();
        yield return EnterStage(TileMarket);
        yield return StraightToTheFight();

        yield return Fall();
        yield return LeaveAfterRevive();
        yield return Until("he is let in, or asked", () => Battle is { IsRunning: true } || Find("UIContinue") != null);
        Check(Find("UIContinue") == null, "he is not asked");
        Check(GameContext.mClient!.mChapterRun.mBattleSave!.NReliveCount == 0, "and has his revive again");
        yield return SkipStory();

        yield return Fall();
        Battle.BattleUsableItemMgr!.AddItemByIdx(Gourd, 1);
        yield return LeaveAfterRevive();
        yield return Shown("UIContinue/Go");
        yield return Pause(0.5f);
        yield return Picture("items");
        yield return Tap("UIContinue/Go");
        yield return Running(TileMarket);
        Check(Battle.BattleUsableItemMgr.GetItemNum(Gourd) == 1, "who has an item is asked, and can keep it");
    }

    /// <summary>Takes the revive, leaves the stage, and asks to enter it again.</summary>
    IEnumerable<object> LeaveAfterRevive()
    {
        yield return Tap("UIResult/Revive");
        yield return Running(TileMarket);
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        yield return OpenStage(TileMarket);
        yield return Tap("UIStageInfo/Enter");
    }

    /// <summary>Presses a button by its key, which works only after the button has been shown for a moment.</summary>
    IEnumerable<object> Answer(string button, Key key, string picture = "")
    {
        yield return Shown(button);
        yield return Hold(key);
        yield return Pause(0.2f);
        Check(Find(button) != null, $"{button} waits until it has been seen");
        if (picture != "")
        {
            yield return Pause(0.5f);
            yield return Picture(picture);
        }

        while (Find(button) is { } still && Uncovered(still) != null)
        {
            yield return Hold(key);
            yield return Pause(0.3f);
        }
    }

    /// <summary>Turns the pages of a story by keys. The last key stays down into the fight.</summary>
    IEnumerable<object> Story()
    {
        yield return Until("a story begins", () => Battle.UI!.IsNPCDialogActive());
        yield return Pause(1.2f);
        for (int pages = 0; Battle.UI!.IsNPCDialogActive(); pages++)
        {
            Check(pages < 90, "the keys turn the pages");
            if (Find("UINPCDialog/Choices") != null)
                yield return Answer("UINPCDialog/Choices", Key.D0 + Battle.UI.mUINPCDlg!.uilstChoices!.ActiveCount);
            Hand.Hold(
                pages switch
                {
                    < 3 => Key.Enter,
                    < 6 => Key.J,
                    _ => Key.Space,
                }
            );
            yield return Pause(0.3f);
            if (!Battle.UI.IsNPCDialogActive())
                break;

            Hand.ReleaseAll();
            yield return Pause(0.05f);
        }
        yield return Until("the battle goes on", () => !Battle.mHoldBattleLogic);
        yield return Until("he looks up", () => (ePlayerState)Hero.GetState() is not ePlayerState.born, 5);
        Check(Hero.GetState() < (int)ePlayerState.skill0, "the key that ended the story does nothing in the fight");
        Hand.ReleaseAll();
    }

    IEnumerable<object> Fall()
    {
        yield return Pause(1);
        Battle.InstantKill(Hero);
        yield return Shown("UIResult/Lose");
    }

    static IEnumerable<object> StraightToTheFight()
    {
        Check(!Battle.UI!.IsNPCDialogActive(), "nobody tells the story again");
        yield return new Step("an enemy comes", () => Nearest(Battle, Hero) != null, 4);
        Check(!Battle.UI.IsNPCDialogActive() && !Battle.mHoldBattleLogic, "there was no story before");
    }

    /// <summary>
    /// A hero who falls before he has met the king still sees the king's entrance after the revive, and answers him. The
    /// next try does not play it again.
    /// </summary>
    IEnumerable<object> TheKing()
    {
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        yield return HavePassed(TileMarket, KilnYard);
        yield return ChooseHero(1);
        yield return EnterStage(BeaconRoof);
        yield return Fall();
        yield return Tap("UIResult/Revive");
        yield return Running(BeaconRoof);
        yield return Fight("the king speaks", () => KeepAlive() && Battle.UI!.IsNPCDialogActive());
        yield return KiteAnswers(Battle.UI!.mUINPCDlg!);
        yield return SkipStory();
        yield return Fall();
        yield return Tap("UIResult/Again");
        yield return Until("the stage is left", () => Find("UIResult") == null);
        yield return Running(BeaconRoof);
        yield return Fight("the king rises", () => KeepAlive() && !Battle.mHoldBattleLogic && Battle.GetBoss() != null);
        yield return Pause(0.5f);
        yield return Picture("king");
        yield return Fight("the stage ends", () => KeepAlive() && HasEnded);
        Check(!HasFallen && Battle.GetBoss() == null, "the king is beaten");
        yield return Until("the stage counts as passed", () => SceneUtils.CheckScenePassed(BeaconRoof));
    }

    IEnumerable<object> KiteAnswers(UINPCDialog talk)
    {
        while (talk.lineState.conf is not { scriptcall: "SpeakAsLeader" })
            yield return Tap("UINPCDialog/Touch");
        Check(TextOf("UINPCDialog/User/Name") == "小鸢", "Kite answers");
        Check(talk.uilstPlayer3D!.GetLast()!.Node.Below<UIPlayer3D>()!.GetRole()!.RoleCls == Kite, "she stands there");
        yield return Pause(1);
        yield return Picture("answer");
    }
}
