namespace Orvel;

/// <summary>An afterimage.</summary>
public sealed class PlayerGhostConf
{
    public float fFrame;
    public PlayerGhostStartParam gsp = new();
}
