namespace Orvel;

/// <summary>An effect on the character's materials.</summary>
public sealed class PlayerModelEffectConf
{
    public float fFrame;
    public string sEffectPrefab = "";
    public int nHitStop;
    public int nHideFromOther;
    public float fOverrideDuration;
}
