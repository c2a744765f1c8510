namespace Orvel;

/// <summary>An audio event and how loud it is.</summary>
public struct BattleAudioEvent
{
    public string? ev;
    public float vol;
}
