namespace Orvel;

/// <summary>A force field around the character.</summary>
public sealed class PlayerActForceFieldConf
{
    public float fStartFrame;
    public float fEndFrame;
    public ForceFieldConf ffconf;
}
