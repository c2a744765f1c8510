namespace Orvel;

/// <summary>For these frames the wings are in that state.</summary>
public sealed class PlayerActWingConf
{
    public float fStartFrame;
    public float fEndFrame;
    public int state;
}
