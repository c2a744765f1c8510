namespace Orvel;

/// <summary>The parameters for starting the effect of a hit.</summary>
public sealed class HitEffStartParam
{
    public string sEffRes = "";

    /// <summary>The attacker's bind point; null if there is none.</summary>
    public Node? trAtt;

    /// <summary>The node relative to which the effect is placed: mostly a bind point of the victim.</summary>
    public Node? trTarg;
    public PlayerHitProEffectObjConf? conf;

    /// <summary>In degrees.</summary>
    public float fFace;
    public float fScale = 1;

    /// <summary>From <see cref="trTarg"/> to the effect.</summary>
    public Vector3 vOffset;

    /// <summary>Whether the effect moves along with the victim.</summary>
    internal bool IsBound => conf == null || conf.bind;
}
