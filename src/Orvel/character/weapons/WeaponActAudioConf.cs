namespace Orvel;

/// <summary>A sound of a weapon.</summary>
public struct WeaponActAudioConf
{
    public float frame;
    public string ev;
    public float vol;
}
