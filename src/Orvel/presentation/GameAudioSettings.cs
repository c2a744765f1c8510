/*
 * Singleton that gives callers one argument-free hook for applying audio settings.
 */
namespace Orvel;

public partial class GameAudioSettings : Singleton<GameAudioSettings>
{
    public void ApplyAudioSetting() { }
}
