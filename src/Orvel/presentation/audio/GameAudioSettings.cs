namespace Orvel;

/// <summary>Switches sounds and music on and off and remembers the choice; scripts read it back at the start.</summary>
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
        ApplyAudioSetting();
    }

    /// <summary>Has the player follow the switches; the scene's music begins when music is on.</summary>
    public void ApplyAudioSetting()
    {
        if (GameAudioPlayer.GetCurrent() is not { } player)
            return;

        if (player.Music.IsAlive())
            player.Music.Active = ClientSettings.bMusicOn;
        if (ClientSettings.bMusicOn && GameContext.mCurGameMode is { SceneConf.Music: { Length: > 0 } music } mode)
        {
            player.PlayMusic(music, false);
            player.SetMusicVolume(mode.GetMusicVolume());
        }
        if (player.AudioUI.IsAlive())
            player.AudioUI.Volume = ClientSettings.bSoundEffOn ? 1 : 0;
    }
}
