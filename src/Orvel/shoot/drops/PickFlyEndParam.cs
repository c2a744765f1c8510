namespace Orvel;

/// <summary>The ustate that a character gets when a <see cref="PickFlyObj"/> is collected.</summary>
[Record]
public sealed class PickFlyEndParam
{
    public PlayerObj? plTarget;
    public int nUstateID;
    public float fUstateDur;
    public float fUstateStr;
    public int nUstateStack;
}
