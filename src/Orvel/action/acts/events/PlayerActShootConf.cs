using System.Xml;

namespace Orvel;

/// <summary>A projectile that leaves the character.</summary>
public sealed class PlayerActShootConf : IActEvent
{
    public float frame;
    public int nShootID;

    /// <summary>The tag point of the model where it starts.</summary>
    public string sBindTag = "";

    /// <summary>
    /// The bone where it starts if <see cref="sBindTag"/> is empty. If both are empty, it starts at the character.
    /// </summary>
    public string sBindBone = "";
    public Vector3 vOffset;
    public Vector3 vDir;
    public eShootTargetTypeConf eTargetType;

    /// <summary>
    /// The index of the target among those selected. An index past the last one starts again at the first.
    /// </summary>
    public int nTargetSel;
    public string sShootTag = "";
    public float fDamageScale = 1;
    public FunctionParamSet? fps;

    public void ParseXml(XmlElement el)
    {
        frame = el.Frame();
        nShootID = el.Int("ShootID");
        sBindTag = el.GetAttribute("EmitBoneTag");
        sBindBone = el.GetAttribute("EmitBone");
        vOffset = el.Vec3("Offset");
        vDir = el.Vec3("Dir");
        eTargetType = el.GetAttribute("TargetType") switch
        {
            "last_hit" => eShootTargetTypeConf.last_hit,
            "owner" => eShootTargetTypeConf.owner,
            _ => eShootTargetTypeConf.target_select,
        };
        nTargetSel = eTargetType == eShootTargetTypeConf.target_select ? el.Int("TargetIndex") : 0;
        sShootTag = el.GetAttribute("Tag");
        fDamageScale = el.Float("DamageScale", 1);
        fps = el.Params("Params");
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(frame);

    void IActEvent.Preload(PreloadResList list)
    {
        if (ShootConfMgr.Instance().GetPro(nShootID) is { } conf)
            GameModePreload.PreloadShoot(list, conf);
    }
}
