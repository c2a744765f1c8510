namespace Orvel;

/// <summary>An effect on the character.</summary>
public sealed class PlayerActEffectConf
{
    public float fFrame;
    public string sEffectPrefab = "";
    public string sBindName = "";
    public Vector3 vOffset;
    public float fScale = 1;
    public float fTimeScale = 1;
    public int nHitStop;
    public int nBindPos = -1;
    public int nHideFromOther;

    /// <summary>In seconds; 0 keeps the effect's own.</summary>
    public float fOverrideDuration;
}
