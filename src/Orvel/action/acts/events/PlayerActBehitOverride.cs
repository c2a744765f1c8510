namespace Orvel;

/// <summary>For these frames a script decides what a hit does to the character.</summary>
public sealed class PlayerActBehitOverride : PlayerActScriptCallConf
{
    public float fStartFrame;
    public float fEndFrame;
}
