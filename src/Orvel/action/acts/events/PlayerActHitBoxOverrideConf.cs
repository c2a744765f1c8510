namespace Orvel;

/// <summary>Where the character can be hit for a while.</summary>
public sealed class PlayerActHitBoxOverrideConf
{
    public float fStartFrame;
    public float fEndFrame;
    public AttackBoxConf mBox = new();
}
