namespace Orvel;

/// <summary>An afterimage that an act leaves: its frame, and how it looks.</summary>
public sealed class PlayerGhostConf
{
    public float fFrame;
    public PlayerGhostStartParam gsp = new();
}
