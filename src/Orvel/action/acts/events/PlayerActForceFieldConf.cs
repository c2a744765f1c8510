namespace Orvel;

/// <summary>A force field around the character.</summary>
public sealed class PlayerActForceFieldConf
{
    public float fStartFrame, fEndFrame;
    public ForceFieldConf ffconf = new();
}
