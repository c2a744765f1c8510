/*
 * Describes a box by two opposite corners, v3Inf the lower and v3Sup the upper, plus a hit id and
 * a target filter.
 */
namespace Orvel;

public partial class AttackBoxConf
{
    public int nHitProID;
    public Vector3 v3Inf;
    public Vector3 v3Sup;
    public int nTargFilter;
}
