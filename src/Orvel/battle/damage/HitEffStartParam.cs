namespace Orvel;

/// <summary>What the effect of a hit is started with.</summary>
public sealed class HitEffStartParam
{
    public string sEffRes = "";

    /// <summary>The attacker's bind point; null without an attacker.</summary>
    public Node? trAtt;

    /// <summary>The victim's bind point, against which the effect is placed.</summary>
    public Node? trTarg;
    public PlayerHitProEffectObjConf? conf;

    /// <summary>In degrees.</summary>
    public float fFace;
    public float fScale = 1;

    /// <summary>From <see cref="trTarg"/> to the effect.</summary>
    public Vector3 vOffset;

    /// <summary>Whether the effect goes along with the victim.</summary>
    internal bool IsBound => conf == null || conf.bind;
}
