/*
 * Follows the settings from the stored file into the game and back. Prepare writes the file before
 * the game starts, and Play first checks that music, sound and key size agree with it. It then
 * pauses the battle by taking the window away, changes the settings in the pause screen, and
 * checks the controls after the pause. At the end it reads the same file through Stored, so
 * settingsFile must have been set by Prepare.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The settings of the pause: the game starts with those that were stored, and stores what the player changes.
/// </summary>
sealed class PauseLeg : Leg
{
    static UIBattleSkill Skills => Battle.UI!.mUISkill!;
    /// <summary>
    /// False also when no music is loaded.
    /// </summary>
    static bool MusicPlays => GameAudioPlayer.GetCurrent()!.Music is { Active: true, IsPlaying: true };

    string settingsFile = "";

    public override void Prepare(ShowOptions options)
    {
        settingsFile = Path.Combine(options.Data, "settings.json");
        // Sound is left out on purpose of the check that it is on when nothing is stored.
        File.WriteAllText(settingsFile, """{ "Music": "0", "InputSettings": "scale=0.7" }""");
    }

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        // Raised before the stage is entered, so that the battle loads while the window is away.
        Engine.Current!.RaisePaused(true);
        yield return EnterStage(Practice);
        yield return Shown("UIPause");
        Check(Battle.Cur!.bPauseAll, "a battle waits for who has put his window away while it loaded");
        // Coming back to the window does not end the pause by itself; the step back after it does.
        Engine.Current.RaisePaused(false);
        yield return Back();
        Check(Find("UIPause") == null && !Battle.Cur.bPauseAll, "back at his window he can go on");
        Check(!MusicPlays && ClientSettings.bSoundEffOn, "the game has started without music, and with sound");
        Check(ComboScalesAre(0.7f), "the skill keys have the stored size");

        yield return Until("a tip is shown", IsAdvised);
        // The tip and the banner must both be up before the pause begins, since they are looked
        // for again after it.
        ScriptMgr.Instance.ScriptDoString("BattleUtils.ShowSceneTip(2, '第二波')", out _);
        Engine.Current.RaisePaused(true);
        yield return Shown("UIPause");
        Engine.Current.RaisePaused(false);
        Check(Battle.Cur!.bPauseAll, "a battle waits for who has put its window away");
        yield return Tap("UIPause/Music");
        Check(MusicPlays, "the music plays");
        yield return Tap("UIPause/Sound");
        Check(!ClientSettings.bSoundEffOn, "the sounds are off");
        // One tap moves each setting to its next value: the size from 0.7 to 0.85, the opacity to
        // 0.65 and the stick to 380.
        foreach (string setting in new[] { "Size", "Opacity", "Stick" })
            yield return Tap($"UIPause/{setting}/Value");
        yield return Picture("settings");
        yield return Pause(3);

        yield return Back();
        Check(Find("UIPause") == null && !Battle.Cur!.bPauseAll, "the back key ends the pause");
        Check(IsAdvised() && Find("UIBattle/Wave") != null, "the tip and the banner have waited for him");
        Check(ComboScalesAre(0.85f), "the skill keys have the next size");
        Check(Skills.cgComboContainer!.Alpha == 0.65f, "the keys are fainter");
        Check(Battle.UI!.mJs5!.imBG!.Node.LocalPosition.X == 380, "the stick has moved");
        yield return Press(ePlayerSkillChain.combo2, 1.5f);
        Check(TextOf("UIBattle/Combos").Any(char.IsDigit), "a cooling key shows its seconds");
        yield return Picture("controls");
        yield return StickComesToThumb();

        // The file is written some time after the change, so it is polled. The lines below read it
        // at once, counting on the same write to hold InputSettings.
        yield return Until("the settings are stored", () => IsStored("Music", "1") && IsStored("Audio", "0"));
        Check(Stored("InputSettings").Contains("jsx=380"), "the place of the stick is stored");
        Check(Stored("InputSettings").Contains("scale=0.85"), "so is the size of the keys");
        Check(Stored("InputSettings").Contains("alpha=0.65"), "and how faint they are");
    }

    static bool IsAdvised() => TextOf("UIHudMsg/Notify").Contains("木桩");

    IEnumerable<object> StickComesToThumb()
    {
        var thumb = new Vector2(Window.Width * 0.1f, Window.Height * 0.2f);
        Hand.Touch(1, thumb);
        yield return Pause(0.1f);
        // The finger moves on by 40, yet the ring has to stay where it first came down.
        Hand.Touch(1, thumb + new Vector2(40, 0));
        yield return Pause(0.1f);
        var ring = TourHand.Middle(Battle.UI!.mJs5!.imBG!.Node)!.Value;
        Check(Vector2.Distance(ring, thumb) < 2, "the stick lies where the thumb came down");
        Hand.Lift(1);
    }

    IEnumerable<object> Press(ePlayerSkillChain slot, float thenWait)
    {
        yield return Tap("a skill key", () => Skills.At((int)slot)!.Node);
        yield return Pause(thenWait);
    }

    /// <summary>
    /// Counts three slots up from combo1, so their enum values must follow one another. The sizes
    /// are compared exactly.
    /// </summary>
    static bool ComboScalesAre(float scale) =>
        Enumerable.Range((int)ePlayerSkillChain.combo1, 3).All(slot => Skills.At(slot)!.Node.LocalScale.X == scale);

    bool IsStored(string key, string value) => Stored(key) == value;

    /// <summary>
    /// A missing key gives an empty text, so a wait on it goes on.
    /// </summary>
    string Stored(string key) => JsonValue.Parse(File.ReadAllText(settingsFile))?.Member(key)?.Text ?? "";
}
