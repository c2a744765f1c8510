namespace Orvel;

/// <summary>A projectile that leaves the character.</summary>
public sealed class PlayerActShootConf
{
    public float frame;
    public int nShootID;

    /// <summary>Where it starts: a tag point of the model, else a bone, else the character itself.</summary>
    public string sBindTag = "";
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
