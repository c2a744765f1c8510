/*
 * Holds the speed numbers of a bounce and its effects, whose array starts empty rather than null.
 */
namespace Orvel;

public partial class PlayerSubActBounceConf
{
    public float fSpeedYShreshold;
    public float fBounceY;
    public float fBounceYInheritR;
    public float fBounceYInheritMax;
    public float fBounceXInheritR;
    public PlayerSubActBounceEffectConf[] arEff = [];
}
