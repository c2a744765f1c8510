namespace Orvel;

/// <summary>The character leaves the battle, as a death or without a word.</summary>
public sealed class PlayerActKillSelf
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bNotifyNPCKill;
}
