/*
 * Plays one chapter run from the first level-up to the point where no gain is left to offer,
 * checking what the run carries from stage to stage. Play chains the parts, and each starts from
 * what the one before left behind: the stage that is open, the hero's life, the gains and the
 * saved run. Where a fight would not reach a limit exactly, a part writes life, hits, experience
 * or the stage's clock into the battle and then triggers the win or the defeat itself. The order
 * of the parts therefore cannot be changed without changing their checks.
 */
using System.Numerics;
using Orvel.Desktop;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Between the stages of a chapter: a level-up with its gains, the saved run continued with the life that was left, a
/// revive after a defeat, and a run given up.
/// </summary>
sealed class ChapterRunLeg : Leg
{
    /// <summary>
    /// The index of a gain. TakeGain looks for it on the cards, and taking it must give the hero
    /// the trigger TemperingTrigger, which has an index of its own.
    /// </summary>
    const int Tempering = 611;
    const int TemperingTrigger = 511;
    const int StrongTea = 650;
    const int Tea = 1;
    const int Gourd = 2;
    const int FierceFireUstate = 460;
    const int HardGlaze = 602;
    const int SlowFire = 621;
    const int StrongerSkill = 501;

    /// <summary>The experience from the third battle level to the fourth.</summary>
    const int ThirdLevel = 150;
    /// <summary>
    /// A part of the hero's full life. The offer to continue shows it as 30 %, so the text that
    /// ContinueWounded expects has to change with it.
    /// </summary>
    const float Wounded = 0.3f;

    /// <summary>The part of his life that a pot of tea gives back.</summary>
    const float Refreshed = 0.25f;

    /// <summary>
    /// In seconds. The third star of Beacon Roof asks for a win within this time, and that of the kiln yard for a faster
    /// one.
    /// </summary>
    const int QuickWin = 120;

    /// <summary>"Take no more than 20 hits" is the second star of the kiln yard.</summary>
    const int MostHits = 20;

    /// <summary>
    /// Looked up at each use, so that no step works on the object of an earlier run.
    /// </summary>
    static BattleChapterRun Run => GameContext.mClient!.mChapterRun;
    /// <summary>
    /// The cards that are live at this moment, in the order of their number keys. The list is empty
    /// while no choice is open.
    /// </summary>
    static List<UIBattleGain> Cards => Parts<UIBattleGain>("UISelBuf");

    public override string Language => Game.Chinese;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket);
        // Ends in the kiln yard, with Tempering and three times the fierce fire, which later parts
        // expect to find.
        yield return FirstLevelUp();
        // Wins the kiln yard, leaves for the town and continues in Beacon Roof.
        yield return ContinueWounded();
        yield return Revive();
        // Gives up the run that Revive left in Beacon Roof, and ends with a hero who lies defeated
        // in the kiln yard.
        yield return BeginAnew();
        // Needs that fallen hero, and brings the gourd to Beacon Roof that LastGain counts.
        yield return WinAfterAll();
        yield return LastGain();
    }

    IEnumerable<object> FirstLevelUp()
    {
        yield return EnterStage(TileMarket);
        yield return Fight("a kill fills the bar of the battle level", () => Run.nBattleExpCur > 0);
        Check(!HasEnded && TextOf("UIBattle/Goal/Left") != "0", "the screen counts the enemies that are left");
        yield return Fight("a coin rises over the hero", () => Find("UIBattle/Drops/Item:000") != null, 5);
        yield return Picture("drop");
        yield return Fight("a special blow is named", () => TextOf("UIBattle/Flags/Sign/Word") != "", 60);
        yield return Win();
        // One hit more than the second star of the next stage allows. If the count were carried
        // over, that star would be lost as soon as the kiln yard opens.
        Battle.Cur!.mBattleUserSelf.mStatistics.nSelfBeHitTimes = MostHits + 1;
        yield return Tap("UIResult/Next");
        yield return Shown("UISelBuf/Advised");
        yield return Pause(0.5f);
        yield return Picture("gains");
        Check(Run.mBattleSave!.NBattleLvl == 2 && Cards.Count == 3, "level 2 offers three gains");
        // How much life the fight has left him is not fixed, so the advice is checked only if he
        // has more than three quarters of it. Then the third card has to be the advised one.
        bool isWhole = Hero.GetHPR() > 0.75f;
        Check(
            !isWhole || AdvisedGain!.Get<UIBattleGain>()!.mConf == Cards[2].mConf,
            "who needs no healing, is to be stronger"
        );
        // Set before the gain is taken, because the next stage opens with the life that he has
        // when he leaves this one.
        Hero.SetHP(Hero.mAttr!.GetMaxHp() * Wounded);
        yield return TakeGain(Tempering);

        // Waits for the scene and not for the fight, since the next checks look at the moment
        // before the battle runs.
        yield return Until("the curtain opens", () => Battle.Cur!.SceneIdx == KilnYard);
        yield return Pause(0.4f);
        yield return Picture("entrance");
        Check(!Battle.Cur!.IsRunning && TextOf("UIBattle/Goal/Left") != "0", "the enemies are counted by then");
        Check(MathF.Abs(Hero.GetHPR() - Wounded) < 0.01f, "the hero has the life that he had left");
        // The 21 hits that were written after the first win would show here if the count did not
        // begin anew.
        Check(Find("UIBattle/Main/Stars/2/Star/Lost") == null, "the hits of the last stage cost him no star here");
        yield return Running(KilnYard);
        Check(TextOf("UIBattle/Goal/Stage") == "2/3", "the screen names the second stage");
        Check(HasTempering(), "the gain lends its trigger");
        yield return TapIcon(icon => icon.nTriggerIdx == TemperingTrigger);
        Check(TextOf("UIBattle/Main/Self/Card").Contains("回火"), "the trigger's icon tells what it is");
        yield return Picture("trigger");
        yield return FireThreeTimes();
    }

    /// <summary>A gain that is taken again adds the same amount each time, as its card says.</summary>
    IEnumerable<object> FireThreeTimes()
    {
        // The bonuses are added and not multiplied: three times 20 gives 60, while 1.2 × 1.2 × 1.2
        // would give about 73.
        foreach (int percent in (int[])[20, 40, 60])
        {
            Gain(FierceFire);
            Check(IsStronger(percent), $"the hero strikes by {percent} % harder");
        }
        // All three share one icon, found by its state, and its card has to show the sum.
        yield return TapIcon(icon => icon.nUstateIdx == FierceFireUstate);
        Check(TextOf("UIBattle/Main/Self/Card").Contains("+60%"), "its icon tells all of it");
        yield return Picture("fire");
    }

    /// <summary>The player leaves for the town with two level-ups still open.</summary>
    IEnumerable<object> ContinueWounded()
    {
        // Written before the win, so that the run is saved with two choices open. He is on level 2
        // here, and reaches level 4 with the choices that he makes on his way into Beacon Roof.
        Run.nBattleExpAtStartScene += ThirdLevel;
        // Leaves him 0.3 - 0.25 = 5 % of his life. The pot of tea that lies beside him when the
        // stage ends has to bring him to the 30 % that the offer names.
        Hero.SetHP(Hero.mAttr!.GetMaxHp() * (Wounded - Refreshed));
        foreach (int item in (int[])[Tea, Gourd])
            Battle.Cur!.mPickableUsableItemObjMgr!.SpawnItem(item, 1, Hero.GetPos() + new Vector3(3, 0, 0));
        // Limited to one scene, so it has to be missing from the offer, while the gourd is listed
        // there.
        Run.mBattleItemMgr.AddBattleItem(BattleItemConfigMgr.Instance.FindByIdx(SlowFire)!, 1, new("SceneSerial=1"));
        // Exactly the limit: 20 hits keep the star and 21 lose it. The count has to stand before
        // the win, which judges the stars.
        Battle.Cur!.mBattleUserSelf.mStatistics.nSelfBeHitTimes = MostHits;
        // Ends the stage as won without a fight, with the tea and the gourd still on the ground.
        Battle.Cur.TriggerLevelPass();
        Check(HasStar(2), "as many hits as the card allows leave him the star");
        yield return Tap("UIResult/Back");
        yield return LobbyStands();
        yield return Pause(2); // the banner of the player's new level passes
        // Chooses another stage than the saved one, Beacon Roof, so that the two buttons of the
        // offer lead to different places.
        yield return AskedAt(TileMarket);
        Check(
            TextOf("UIContinue/Life") == "生命 30%",
            "the offer names the life that is left, with the last pot of tea"
        );
        Check(TextOf("UIContinue/Carried").Contains("道具"), "and the item that lay beside it");
        Check(TextOf("UIContinue/Waiting").Contains("等你挑"), "and the gain that is still to be chosen");
        Check(!TextOf("UIContinue").Contains("文火"), "but no fire that has burnt out with the stage");
        Check(TextOf("UIContinue/Go").Contains("烽台"), "one button names the saved stage");
        Check(TextOf("UIContinue/Anew").Contains("瓦市"), "and the other the chosen one");
        yield return Picture("continue");
        yield return Pause(1);
        // Enter would confirm a plain question. Here it must do nothing, as the saved stage is not
        // the one that the player chose.
        yield return Hold(Key.Enter);
        yield return Pause(0.5f);
        Check(Find("UIContinue") != null, "no key leads to another stage than the chosen one");
        yield return Tap("UIContinue/Go");

        yield return Shown("UISelBuf/Advised");
        yield return Pause(1);
        yield return Picture("gains-wounded");
        Check(Battle.Cur is { SceneIdx: BeaconRoof, IsRunning: false }, "the saved stage waits for the choice");
        var advised = AdvisedGain!.Get<UIBattleGain>()!.mConf!;
        // With 30 % of his life, the advice is the first card. After a win with more than three
        // quarters, it was the third.
        Check(advised == Cards[0].mConf, "the healing gain is advised");
        yield return Tap("the gain that is advised", () => AdvisedGain);
        // Waits for the level as well as for the cards, because the cards of the first choice
        // could still be there.
        yield return Until("another gain is offered", () => Run.mBattleSave!.NBattleLvl == 4 && Cards.Count > 0);
        // Puts a known gain on the first card, so that the checks of the skill below do not depend
        // on which gains were drawn.
        Cards[0].ShowBattleGain(BattleItemUtils.NewFixedBattleItems(StrongerSkill, 0, 0).At(0));
        yield return TakeGain(StrongerSkill);
        yield return Running(BeaconRoof);
        // The choices took seconds of real time. Less than one second on the clock shows that they
        // did not count towards the star for a quick win.
        Check(Battle.Cur!.mFightTimeEllaps < 1, "the stage's clock has waited for the choices");
        // The gain is booked to the stage before, one serial below the present one, as if it had
        // been taken right after the win there.
        Check(
            Run.mBattleItemMgr.FindByIdx(StrongerSkill)!.nStartSceneSerial == Battle.Cur.SceneConf!.Sn - 1,
            "what he has chosen on the way in lasts no longer than what is chosen after a win"
        );
        var skill = Hero.mBattleSkills!.GetChainByIndex((int)ePlayerSkillChain.combo2)!.FirstSkill!;
        Check(skill.skdetail!.battleitemidx == StrongerSkill, "his skill is the stronger one at once");
        string picture = Battle.UI!.mUISkill!.At((int)ePlayerSkillChain.combo2)!.imBtn!.Sprite!.Name;
        // Only the end of the icon's path is compared, because the sprite has the bare name.
        Check(skill.skdetail.icon.EndsWith(picture, StringComparison.Ordinal), "and its button shows that");
        // Which healing gain was advised depends on the draw. Strong tea has to bring him from 30
        // % to 90 %. Of another one, only some healing is asked, to 31 % or more.
        float healed = advised.idx == StrongTea ? Wounded + 0.6f : Wounded + 0.01f;
        yield return Until("the gain has healed", () => Hero.GetHPR() >= healed - 0.001f, 20);
        Check(HasTempering() && IsStronger(60), "the run has kept its gains");
    }

    /// <summary>
    /// The hero falls during a scene that has hidden the controls and turned the music down. The revive brings them
    /// back.
    /// </summary>
    IEnumerable<object> Revive()
    {
        // KeepAlive stands first in the condition, so it runs at each check while he fights. He
        // must not fall before the scene takes him over, or there would be no hidden controls for
        // the revive to bring back.
        yield return Fight("he is led to his mark", () => KeepAlive() && Hero.GetAIName() == "s/AIGotoNoStop");
        yield return Fall();
        yield return Picture("revive");
        yield return Tap("UIResult/Revive");
        yield return Running(BeaconRoof);
        Check(
            Hero.GetHPR() == 1 && HasTempering() && IsStronger(60),
            "the revived hero has all his life, and his gains"
        );
        Check(Find("UIBattle/Pause") != null && Battle.UI!.mUISkill!.IsLive, "the controls are back");
        Check(Find("UIBattle/Controls")!.Get<CanvasGroup>()!.Alpha == 1, "so is the stick");
        // The scene had turned the music down, so the volume that is playing is compared with the
        // one that the battle asks for.
        float volume = GameAudioPlayer.GetCurrent()!.GetMusicVolume();
        Check(volume == Battle.Cur!.GetMusicVolume(), "the music is as loud as in any battle");
        yield return Pause(0.3f);
        yield return Picture("revived");

        // The scene's dialogue has to be over before the key can open the pause.
        yield return Until("the stage lets him go", () => !Battle.UI!.IsNPCDialogActive());
        yield return Back();
        yield return Picture("pause");
        Check(Find("UIPause/Goal3/Star/On") != null, "the star for a quick win is still open");
        yield return Back();
        // 121 seconds, one more than the star allows. The battle has to run for a moment
        // afterwards, so that the screen can show the loss.
        Battle.Cur!.mFightTimeEllaps = QuickWin + 1;
        yield return Pause(0.5f);
        Check(Find("UIBattle/Main/Stars/3/Star/Lost") != null, "when the time is up, the screen shows that it is lost");
        yield return Back();
        yield return Picture("star-lost");
        Check(Find("UIPause/Goal3/Star/Lost") != null, "and so does the pause");
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
    }

    IEnumerable<object> BeginAnew()
    {
        yield return AskedAt(KilnYard);
        // Set before the tap, so that the request for the new run gets no answer and the client
        // has to wait.
        Server.Faults.Set("mute");
        ExpectInLog("recon"); // the client gives this link up for another
        yield return Tap("UIContinue/Anew");
        yield return Gone("UIContinue");
        // Takes away the cover that blocks input during the wait. Without this, the Enter key
        // below would be stopped by the cover and would prove nothing about the question itself.
        UIWaitBlock.HideUI(true); // as a lost link does
        yield return Pause(1);
        yield return Hold(Key.Enter);
        yield return Pause(0.5f);
        Check(Find("UIContinue") == null, "who waits for the server is not asked again");
        // Lets the server answer again. Only then can the new run begin, and the next step waits
        // for that.
        Server.Faults.Set("");
        yield return Running(KilnYard);
        Check(Hero.GetHPR() == 1 && !HasTempering(), "a run begun anew has all the life, and no gain");
        Check(BattleChapterRun.GetGameSaveByCate(1) == null, "the old run is given up");

        // The first fall uses up the revive and the second shows that its button is gone. He is
        // left lying there, which WinAfterAll builds on.
        yield return Fall();
        yield return Tap("UIResult/Revive");
        yield return Running(KilnYard);
        yield return Fall();
        Check(Find("UIResult/Revive") == null, "a run has one revive");
    }

    /// <summary>The stage is won although the hero has fallen, as can happen in the slow motion at its end.</summary>
    IEnumerable<object> WinAfterAll()
    {
        // Adds the whole limit to the time already played, so the win is too slow for the third
        // star, whatever the clock showed before.
        Battle.Cur!.mFightTimeEllaps += QuickWin;
        foreach (int item in (int[])[Tea, Gourd])
            Battle.Cur.mPickableUsableItemObjMgr!.SpawnItem(item, 1, Hero.GetPos() + new Vector3(3, 0, 0));
        // The win comes while the result of the defeat is still open. That one has to go before
        // the new result can be judged.
        Battle.Cur.TriggerLevelPass();
        yield return Gone("UIResult");
        yield return Shown("UIResult/Win");
        yield return Pause(1);
        yield return Picture("won-after-all");
        Check(Find("UIResult/Lose") == null && Find("UIResult/Again") == null, "the defeat is forgotten");
        // The goals tell of this attempt and the stars of the best so far, so the third may be
        // missing in one row and lit in the other.
        Check(Find("UIResult/Goals/3/Star/On") == null, "this time, he was too slow for the third star");
        Check(Find("UIResult/Stars/3/On") != null, "but he has it from his first win");
        yield return Tap("UIResult/Next");
        yield return Shown("UISelBuf/Advised");
        Check(AdvisedGain!.Get<UIBattleGain>()!.mConf != Cards[0].mConf, "who goes on whole, needs no healing");
        yield return Running(BeaconRoof);
        // A fallen hero has no life, and the tea alone would bring him to 25 %. The new stage has
        // to begin with all of it instead.
        Check(Hero.GetHPR() == 1, "he goes on with all his life, which the tea that lay there does not cut short");
        Check(Battle.BattleUsableItemMgr!.GetItemNum(Gourd) == 1, "and with the item that lay beside it");
    }

    /// <summary>
    /// Two pots of tea in one gain heal twice. Three hard glazes in one gain add only as many as the table allows. When
    /// nothing is left to offer, the battle just goes on.
    /// </summary>
    IEnumerable<object> LastGain()
    {
        // Changes the shared table of gains in place and does not restore it, so this part has to
        // stay the last one. Only two gains can be drawn from here on.
        var gains = BattleGainConfigMgr.Instance;
        gains.lstFixChoose.Clear();
        var rows = gains.lstGConf[0].lst;
        rows.RemoveAll(gain => gain.gainidx is not (StrongTea or HardGlaze));
        rows.Find(gain => gain.gainidx == StrongTea)!.num = 2;
        rows.Find(gain => gain.gainidx == HardGlaze)!.num = 3;
        yield return Pause(0.5f);
        // With a single point left, one strong tea would bring him to about 60 %. More than 90 %
        // needs both.
        Hero.SetHP(1);
        Offer();
        yield return TakeGain(StrongTea);
        Check(Hero.GetHPR() > 0.9f, "both have healed");
        // The number key that picks a card must not reach the items of the battle as well, so the
        // gourd has to be there still.
        Check(Battle.BattleUsableItemMgr!.GetItemNum(Gourd) == 1, "the key that chose has used no item");

        // Just above half, to show that healing is advised well before he is as weak as in the
        // earlier choice.
        Hero.SetHP(Hero.mAttr!.GetMaxHp() * 0.55f);
        Offer();
        yield return Shown("UISelBuf/Advised");
        int advised = AdvisedGain!.Get<UIBattleGain>()!.mConf!.idx;
        Check(advised == StrongTea, "who has little more than half his life is to heal");
        yield return TakeGain(HardGlaze);
        // The gain holds three, of which the third is dropped at the limit of two. From now on,
        // hard glaze is not on offer.
        Check(Run.mBattleItemMgr.GetItemStack(HardGlaze) == 2, "he has as many as the table allows");

        Hero.SetHPToMax();
        Offer();
        yield return Until("tea is offered", () => Cards.Exists(card => card.mConf?.idx == StrongTea));
        Check(Cards[0].txtDesc!.Text == "用不上：生命已经满了", "its card tells that it would heal nothing");
        yield return TakeGain(StrongTea);

        // With the tea removed and the hard glaze at its limit, no row is left to draw from.
        rows.RemoveAll(gain => gain.gainidx == StrongTea);
        Offer();
        yield return Pause(0.5f);
        Check(Find("UISelBuf") == null && !Battle.Cur!.bPauseAll, "the battle goes on without an offer");
        // Opens the pause first. An offer with nothing in it closes at once, and must not end a
        // pause that it did not begin.
        yield return Back();
        Offer();
        yield return Pause(0.5f);
        Check(Battle.Cur!.bPauseAll, "a battle that somebody else has paused stays so");

        // One point below 30 %. The tea on the ground adds a quarter of his life, to about 55 %,
        // and has to be counted before the star is judged.
        Hero.SetHP(Hero.mAttr!.GetMaxHp() * Wounded - 1);
        Battle.Cur.mPickableUsableItemObjMgr!.SpawnItem(Tea, 1, Hero.GetPos() + new Vector3(3, 0, 0));
        Battle.Cur.TriggerLevelPass();
        Check(HasStar(2), "the last pot of tea gives him enough life for the star");
    }

    /// <summary>
    /// Opens the choice through the game's script, without a win or a new level. What the script
    /// returns is not needed.
    /// </summary>
    static void Offer() => ScriptMgr.Instance.ScriptDoString("UISelBuf.ShowUI('')", out _);

    /// <summary>
    /// Fights the stage to its real end, unlike the parts that trigger the win.
    /// </summary>
    IEnumerable<object> Win()
    {
        yield return Fight("the stage ends", () => HasEnded);
        yield return Shown("UIResult/Next");
    }

    /// <summary>Kills the hero at once; the leg "defeat" has one who falls in a fight.</summary>
    static IEnumerable<object> Fall()
    {
        yield return Pause(1);
        Battle.Cur!.InstantKill(Hero);
        yield return Shown("UIResult/Lose");
        yield return Pause(0.5f);
    }

    /// <summary>
    /// Needs a saved run. Without one, entering the stage would bring no offer, and the wait for
    /// its button would fail.
    /// </summary>
    IEnumerable<object> AskedAt(int stage)
    {
        yield return OpenStage(stage);
        yield return Tap("UIStageInfo/Enter");
        yield return Shown("UIContinue/Go");
        yield return Pause(0.5f);
    }

    /// <summary>
    /// The icon is searched for inside the function that Tap is given, so it is looked up when Tap
    /// asks and not when the step is made.
    /// </summary>
    IEnumerable<object> TapIcon(Predicate<UIPlayerUstateItem> which) =>
        Tap("an icon beside the hero's life", () => Parts<UIPlayerUstateItem>("UIBattle/Main/Self").Find(which)?.Node);

    /// <summary>Takes a gain by the key whose number its card shows.</summary>
    IEnumerable<object> TakeGain(int gain)
    {
        yield return Until($"gain {gain} is offered", () => Cards.Exists(card => card.mConf?.idx == gain));
        yield return Pause(0.6f);
        // The key follows from the card's place: the first card has key 1 and the third key 3. The
        // place is looked up after the pause, when the cards have settled.
        yield return Hold(Key.D1 + Cards.FindIndex(card => card.mConf?.idx == gain));
    }

    /// <summary>
    /// Asks the list that feeds the icons on the screen, so a trigger that is not displayed counts
    /// as missing.
    /// </summary>
    static bool HasTempering() =>
        Hero.mTriggerMgr!.GetTriggerListForUIDisplay().Exists(trigger => trigger.conf.idx == TemperingTrigger);

    static List<T> Parts<T>(string path)
        where T : Component
    {
        // A path that is not found gives an empty list, so callers can search or count without
        // asking first whether the form is open.
        var parts = new List<T>();
        Find(path)?.AllBelow(parts);
        return parts.FindAll(part => part.IsLive);
    }
}
