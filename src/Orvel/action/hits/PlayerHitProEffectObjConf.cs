namespace Orvel;

/// <summary>One effect object of a hit.</summary>
public sealed class PlayerHitProEffectObjConf
{
    public string file = "";
    public float scale = 1;
    public float moveforward = 0.5f;
    public bool bind;

    /// <summary>The tag point of the attacker's model where a beam begins; empty for its hit effect point.</summary>
    public string sAttBindPt = "";

    /// <summary>
    /// The tag point of the victim's model to which the effect belongs; empty for <see cref="PlayerHitResult.trHit"/>.
    /// </summary>
    public string sTargBindPt = "";
    public int nPosType;
}
