namespace Orvel;

/// <summary>An effect over the whole picture.</summary>
public sealed class PlayerActScreenEffectConf
{
    public float fFrame;
    public string sEffectPrefab = "";
    public int nHideFromOther;
    public float fPlaySpeed = 1;
    public float fOverrideDuration;
}
