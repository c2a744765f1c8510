/*
 * Plays the king's stage from the first enemies to the result and checks who has control at each
 * point. Provoked comes first because it needs a hero who has not moved yet. The fight then runs
 * until the game itself walks the hero, and Entrance follows the scene until the controls are
 * back. After that come the switches for sound, one measured ultimate, the king's helpers and his
 * end. Battle and Music are looked up anew at each use, so they follow whatever is current.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>1-3, Beacon Roof: the king's entrance runs as a scene, and then he is beaten.</summary>
sealed class BeaconRoofLeg : Leg
{
    const float FullFire = 100;

    /// <summary>
    /// The spot on the ground where the scene has to bring the hero, give or take one unit.
    /// </summary>
    static readonly Vector2 mark = new(4.6f, 0);

    /// <summary>
    /// The type is written with its namespace because this property has the same name and would
    /// hide it.
    /// </summary>
    static Battle Battle => Orvel.Battle.Cur!;
    static GameAudioPlayer Music => GameAudioPlayer.GetCurrent()!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard);
        yield return EnterStage(BeaconRoof);
        yield return Provoked();
        // KeepAlive stands first in the condition so that it is called at each test. The hero's AI
        // name tells when the scene has taken him over.
        yield return Fight("the hero is led on", () => KeepAlive() && Hero.GetAIName() == "s/AIGotoNoStop");
        yield return Entrance();

        Vector3 before = Hero.GetPos();
        yield return Hold(Key.S, 0.3f);
        Check(Hero.GetPos().Z < before.Z - 0.3f, "the player steers again");
        yield return SwitchSounds();
        yield return Ultimate(Battle.GetBoss()!);
        yield return Fight("the king calls for help", () => KeepAlive() && Battle.GetNPCListByGroup(3).Count == 3);
        yield return Picture("help");
        // Kept from here on, because GetBoss gives null once the king is beaten and End still has
        // to watch him.
        PlayerObj king = Battle.GetBoss()!;
        yield return Fight("the stage ends", () => KeepAlive() && HasEnded);
        Check(!HasFallen && Battle.GetBoss() == null, "the king is beaten");
        yield return Until("the stage counts as passed", () => SceneUtils.CheckScenePassed(BeaconRoof));
        yield return End(king);
    }

    /// <summary>The first enemies only watch until the hero moves.</summary>
    IEnumerable<object> Provoked()
    {
        yield return Until("an enemy comes", () => Nearest(Battle, Hero) != null);
        // Two seconds with no key pressed show that the enemy goes on watching and was not just
        // slow to start.
        yield return Pause(2);
        PlayerObj watcher = Nearest(Battle, Hero)!;
        Check(watcher.GetAIName() != watcher.sDefaultAIName, "it only watches");
        yield return Hold(Key.D, 0.1f);
        yield return Until("one step is enough for it", () => watcher.GetAIName() == watcher.sDefaultAIName, 1);
    }

    /// <summary>The end's slow motion, and then the king breaks.</summary>
    IEnumerable<object> End(PlayerObj king)
    {
        yield return Until("the king breaks", () => king.GetState() == (int)ePlayerState.deadlie, 8);
        yield return Pause(0.2f);
        // The king breaks first and the result comes later. It must not be on the screen yet, and
        // when it comes he must no longer be live.
        Check(Find("UIResult") == null, "the result leaves the picture to him");
        yield return Picture("king-breaks");
        yield return Shown("UIResult/Back");
        Check(!king.IsLive, "the result comes when he is gone");
        yield return Pause(1.5f);
        yield return Picture("result");
    }

    /// <summary>The king's shell and the beacon's fire together decide how much an ultimate takes.</summary>
    IEnumerable<object> Ultimate(PlayerObj king)
    {
        yield return Fight("he is beside the king", () => KeepAlive() && IsInReach(Hero, king));
        Hero.SetSP(FullFire, 0);
        // GetHPR gives life as a share of the whole, so a fall from 0.9 to 0.65 counts as 25 %.
        // The hero has to be in reach before the key is pressed, or the blow would miss.
        float before = king.GetHPR();
        yield return Hold(Key.O);
        yield return Pause(3);
        float share = before - king.GetHPR();
        Check(share is > 0.1f and < 0.4f, $"an ultimate neither tickles nor fells the king: it takes {share:P0}");
    }

    IEnumerable<object> SwitchSounds()
    {
        yield return Back();
        // Two rounds put both switches back as they were, so the music must play again afterwards.
        for (int i = 0; i < 2; i++)
        {
            yield return Tap("UIPause/Sound");
            yield return Tap("UIPause/Music");
        }
        yield return Back();
        Check(
            Music.IsPlayingMusic() && Music.GetCurMusicName() == "kiln",
            "the king's music has outlived the switches of the pause"
        );
    }

    /// <summary>The king speaks, and a finger that still taps the fist button does not turn his first page.</summary>
    IEnumerable<object> FirstWords()
    {
        yield return Until("he speaks", () => Battle.mUIBattle!.IsNPCDialogActive(), 5);
        UINPCDialog talk = Battle.mUIBattle!.mUINPCDlg!;
        // The first spoken line is remembered and compared with the current one at the end, which
        // shows whether a tap has turned the page.
        NPCDialogChainScriptLine words = talk.mDlgRun.mDlgConf!.lstNode.First(line => line.op == "RoleTalk");
        // The last frame is fixed once, before the loop. Each round takes about 0.2 seconds, so
        // roughly eleven taps fall into the 2.2 seconds.
        for (int end = FrameIn(2.2f); Clock.Frame < end; )
        {
            Hand.Touch(1, new(Draw.Width * 0.92f, Draw.Height * 0.12f));
            yield return Pause(0.05f);
            Hand.Lift(1);
            yield return Pause(0.15f);
        }
        Check(talk.lineState.conf == words, "he has not been interrupted");
    }

    IEnumerable<object> Entrance()
    {
        yield return Pause(0.05f);
        Check(Find("UIBattle/Pause") == null && !Battle.mUIBattle!.mUISkill!.IsLive, "the controls make way");
        Check(Find("UIBattle/Assist") == null, "so does the assist's button");
        // The same group is looked at again at the end of the scene, when its alpha must have gone
        // from 0 back to 1.
        CanvasGroup others = Find("UIBattle/Controls")!.Get<CanvasGroup>()!;
        Check(others.Alpha == 0, "and the stick and the arrow");
        // Presses a direction during the scripted walk, to show that the hero reaches his mark all
        // the same.
        Hand.Hold(Key.A);
        yield return Until("everybody is held", () => Battle.mHoldBattleLogic, 8);
        Hand.Release(Key.A);
        Check(Vector2.Distance(OnGround(Hero.GetPos()), mark) < 1, "the hero walks to his mark, whatever is pressed");
        yield return Pause(0.15f);
        yield return Picture("flare");
        yield return Until("the king rises", () => Battle.GetBoss()?.GetAction() == ActIds.Born, 3);
        yield return Pause(1);
        yield return Picture("king-rises");

        yield return FirstWords();
        yield return Tap("UINPCDialog/Skip");
        // The condition below also gathers data: each test before the king's tune begins keeps the
        // highest volume so far. Volumes of 0.05 and 0.12 give 0.12, which passes the limit of
        // 0.2.
        float loudest = 0;
        yield return Until(
            "the king's music begins",
            () =>
            {
                if (Music.GetCurMusicName() == "kiln")
                    return true;

                loudest = MathF.Max(loudest, Music.GetMusicVolume());
                return false;
            }
        );
        Check(loudest < 0.2f, $"the market's tune has stayed faint until then, not risen to {loudest}");
        yield return Shown("UIBossAppear");
        yield return Pause(0.8f);
        Check(Battle.mHoldBattleLogic, "nobody moves during the warning");
        yield return Picture("warning");
        // Both signs are needed, since the battle has to run again and the controls have to be
        // back before the fight is checked.
        yield return Until("the battle goes on", () => !Battle.mHoldBattleLogic && Find("UIBattle/Pause") != null, 5);
        yield return Pause(0.3f);
        Check(others.Alpha == 1, "the stick is back");
        yield return Picture("fight");
    }
}
