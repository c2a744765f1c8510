namespace Orvel;

/// <summary>One effect object of a hit.</summary>
public sealed class PlayerHitProEffectObjConf
{
    public string file = "";
    public float scale = 1;
    public float moveforward = 0.5f;
    public bool bind;

    /// <summary>A tag point of the attacker's model.</summary>
    public string sAttBindPt = "";

    /// <summary>A tag point of the victim's model.</summary>
    public string sTargBindPt = "";
    public int nPosType;
}
