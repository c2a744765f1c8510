/*
 * Keeps the list, curves and timing for short lines about ustates; OnUstateAdded leaves all of
 * them as they are.
 */
namespace Orvel;

public partial class UIPlayerInstantUstate : Component
{
    public UIList? lstUstate;
    public float fDuration;
    public Curve? cvY;
    public Curve? cvAlpha;
    public List<UIPlayerInstantUstateNode> lstTxt = [];
    public Camera? mCam;
    public float USTATE_INTERVAL = 0.35f;
    public int sessionid;

    public void OnUstateAdded(Ustate us, bool bFreshAdd) { }
}
