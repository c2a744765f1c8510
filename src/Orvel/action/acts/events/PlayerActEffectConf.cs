namespace Orvel;

/// <summary>An effect on the character.</summary>
public sealed class PlayerActEffectConf
{
    public float fFrame;
    public string sEffectPrefab = "", sBindName = "";
    public Vector3 vOffset;
    public float fScale = 1, fTimeScale = 1;
    public int nHitStop, nBindPos = -1, nHideFromOther;
    /// <summary>In seconds; 0 keeps the effect's own.</summary>
    public float fOverrideDuration;
}
