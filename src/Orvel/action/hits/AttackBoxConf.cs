using System.Xml;

namespace Orvel;

/// <summary>A box in the space of its owner, whom it may hit, and what a hit does.</summary>
public class AttackBoxConf
{
    public int nHitProID;

    /// <summary>The lower and the upper corner.</summary>
    public Vector3 v3Inf;
    public Vector3 v3Sup;

    /// <summary>One of PlayerDef.eTargFilter.</summary>
    public int nTargFilter;

    public void ParseXml(XmlElement el)
    {
        nHitProID = XmlUtils.XmlGetAttr_Int(el, "HitPro");
        v3Inf = GameUtils.String2FVector3(el.GetAttribute("Min"));
        v3Sup = GameUtils.String2FVector3(el.GetAttribute("Max"));
        nTargFilter = XmlUtils.XmlGetAttr_Int(el, "CanHit");
    }
}
