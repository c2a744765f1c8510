/*
 * Holds three optional display parts and two floats, one starting at 3.
 */
namespace Orvel;

public partial class UIBattleHitSpecFlag : Component
{
    public UIFramedImage? picType;
    public UIChildrenSwitcher? csOverlap;
    public UITextLocalize? ltxtOverlap;
    public float fDuration = 3f;
    public float fShowTime;
}
