namespace Orvel;

/// <summary>For these frames hair and cloth swing or stand still.</summary>
public sealed class PlayerActDynamicBoneConf
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bEnableSimulation = true;
}
