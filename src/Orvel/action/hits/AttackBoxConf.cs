using System.Xml;

namespace Orvel;

/// <summary>
/// An attack box in the space of its owner: whom it may hit, and what a hit does. Also used for hit boxes, which need
/// only the corners.
/// </summary>
public class AttackBoxConf
{
    public int nHitProID;

    /// <summary>The lower corner, in metres.</summary>
    public Vector3 v3Inf;

    /// <summary>The upper corner, in metres.</summary>
    public Vector3 v3Sup;

    /// <summary>
    /// Whom it hits, one of <see cref="PlayerDef.eTargFilter"/>. Only projectiles can hit their own team; the boxes of
    /// acts never do.
    /// </summary>
    public int nTargFilter;

    public void ParseXml(XmlElement el)
    {
        nHitProID = el.Int("HitPro");
        v3Inf = el.Vec3("Min");
        v3Sup = el.Vec3("Max");
        nTargFilter = el.Int("CanHit");
    }
}
