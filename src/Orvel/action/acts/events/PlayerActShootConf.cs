namespace Orvel;

/// <summary>A projectile that leaves the character.</summary>
public sealed class PlayerActShootConf
{
    public float frame;
    public int nShootID;

    /// <summary>The tag point of the model where it starts.</summary>
    public string sBindTag = "";

    /// <summary>Without a tag point, the bone where it starts; without both, the character itself.</summary>
    public string sBindBone = "";
    public Vector3 vOffset;
    public Vector3 vDir;
    public eShootTargetTypeConf eTargetType;

    /// <summary>Which of the selected targets.</summary>
    public int nTargetSel;
    public string sShootTag = "";
    public float fDamageScale = 1;
    public FunctionParamSet? fps;
}
