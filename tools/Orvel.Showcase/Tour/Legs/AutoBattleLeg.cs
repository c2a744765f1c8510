/*
 * Visits TileMarket twice: first unwon, where the auto button must only explain itself, then with
 * the win reported to the server, where it must work. Who steers is read from GetAIName, which
 * gives Script while auto battle has the hero. The second visit runs on into KilnYard.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Auto battle waits until the player has won the stage himself. Then it gives way to his keys, stops by its button,
/// and wins alone.
/// </summary>
sealed class AutoBattleLeg : Leg
{
    const string Script = "s/PVEAI";

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        yield return SkipStory();
        yield return Tap("UIBattle/AutoButton");
        yield return Until("the button says what to do first", () => TextOf("UIHudMsg").Contains("亲手"));
        yield return Picture("locked");
        yield return Pause(1);
        Check(Hero.GetAIName() == "", "the hero waits for the player");
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();

        // Reports the win without playing it, which is what unlocks the button on the next visit.
        yield return HavePassed(TileMarket);
        yield return EnterStage(TileMarket);
        yield return Tap("UIBattle/AutoButton");
        PlayerCombo combo = Battle.Cur!.mBattleUserSelf.mPlayerCombo;
        yield return new Step("the hero lands three blows by himself", () => combo.iCombo >= 3, 30, Quick: true);
        yield return Picture("fights");

        // Pressed and released separately, as Hold would let go of the key before the check could
        // run.
        Hand.Hold(Key.J);
        yield return Pause(0.1f);
        Check(Hero.GetAIName() == "", "a held button takes the hero back");
        Hand.Release(Key.J);
        yield return Pause(0.4f);
        Check(Hero.GetAIName() == Script, "the script takes over again");

        yield return Tap("UIBattle/AutoButton");
        yield return Pause(1);
        Check(Hero.GetAIName() == "" && !Hero.mInput!.HaveDirInput(), "switched off, it leaves him standing");
        yield return Tap("UIBattle/AutoButton");
        yield return new Step("the stage ends", () => HasEnded, 180, Quick: true);
        Check(!HasFallen, "auto battle has won");
        Vector3 end = Hero.GetPos();
        yield return Pause(1.5f);
        Check(Vector3.Distance(Hero.GetPos(), end) < 0.1f, "the hero stays where he has won");
        yield return Tap("UIResult/Next");
        yield return Running(KilnYard);
        // Only TileMarket was won, so auto battle must not carry over. The second gives it time to
        // start wrongly.
        yield return Pause(1);
        Check(Hero.GetAIName() == "" && !Battle.UI!.bDoingAutoBattle, "the next stage is his own to win");
    }
}
