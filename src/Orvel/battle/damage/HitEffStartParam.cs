namespace Orvel;

/// <summary>What the effect of a hit is started with.</summary>
public sealed class HitEffStartParam
{
    public string sEffRes = "";

    /// <summary>Points of the attacker and of the victim; the effect is placed against the second.</summary>
    public Node? trAtt;
    public Node? trTarg;
    public PlayerHitProEffectObjConf? conf;
    public float fFace;
    public float fScale = 1;
    public Vector3 vOffset;
}
