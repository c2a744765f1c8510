/*
 * Passes script calls on to the current GameAudioPlayer, which is looked up again at each call, so
 * a player that appears or changes later is used without any setup. While there is none, the
 * player calls do nothing. TriggerEvent goes to GameAudioMgr instead and does not ask for a
 * player.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Sound and music for scripts; silence while there is no audio player.</summary>
[Script("ScriptInterface.AudioInterface")]
public static class AudioInterface
{
    public static GameAudioMgr GameAudioMgr => GameAudioMgr.Instance;
    public static GameAudioPlayer? GameAudioPlayer => GameAudioPlayer.GetCurrent();

    public static void PlayUISound(string file, float volume) => GameAudioPlayer?.PlaySound(file, volume, 1, null);

    public static void PlaySound(string file, float volume) => PlayUISound(file, volume);

    public static void PlaySpeech(string file, float volume, object? ofps) =>
        GameAudioPlayer?.PlaySpeech(file, volume, ofps);

    public static void StopSpeech() => GameAudioPlayer?.InterruptSpeech();

    public static GameAudioEvent? TriggerEvent(string ev, float str) =>
        GameAudioMgr.Trigger(ev, str, 0, "", false, default, true);

    public static void PlayMusic(string file, bool bForceRestart) => GameAudioPlayer?.PlayMusic(file, bForceRestart);

    public static void StopMusic() => GameAudioPlayer?.StopMusic();

    public static void SetMusicVolume(float volume) => GameAudioPlayer?.SetMusicVolume(volume);

    /// <summary>
    /// Without a player, or when it gives no name, scripts get "" and never null.
    /// </summary>
    public static string GetCurMusicName() => GameAudioPlayer?.GetCurMusicName() ?? "";
}
