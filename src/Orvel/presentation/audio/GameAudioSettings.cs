namespace Orvel;

/// <summary>
/// Switches sounds and music on and off, and saves the choice. Scripts apply the saved choice when the game starts.
/// </summary>
public sealed class GameAudioSettings : Singleton<GameAudioSettings>
{
    public void SetSoundOn(bool bOn) => Switch(ref ClientSettings.bSoundEffOn, bOn, "Audio");

    public void SetMusicOn(bool bOn) => Switch(ref ClientSettings.bMusicOn, bOn, "Music");

    void Switch(ref bool setting, bool on, string key)
    {
        if (setting == on)
            return;

        setting = on;
        Settings.Set(key, on ? 1 : 0);
        if (GameAudioPlayer.GetCurrent() is not { } player)
            return;

        ApplyTo(player);
        if (player.MusicAsked is { } music)
            player.PlayMusic(music, false);
    }

    /// <summary>Applies the switches to the <see cref="GameAudioPlayer"/>, and begins the scene's music.</summary>
    public void ApplyAudioSetting()
    {
        if (GameAudioPlayer.GetCurrent() is not { } player)
            return;

        ApplyTo(player);
        if (GameContext.mCurGameMode is not { SceneConf.Music: { Length: > 0 } music } mode)
            return;

        player.PlayMusic(music, false);
        player.SetMusicVolume(mode.GetMusicVolume());
    }

    static void ApplyTo(GameAudioPlayer player)
    {
        if (player.Music.IsAlive())
            player.Music.Active = ClientSettings.bMusicOn;
        if (player.AudioUI.IsAlive())
            player.AudioUI.Volume = ClientSettings.bSoundEffOn ? 1 : 0;
    }
}
