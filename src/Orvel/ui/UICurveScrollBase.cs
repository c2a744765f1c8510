/*
 * Holds a scroll's item list, its five curves and two lists of sub-panels, whose own scrParemt
 * field can refer back to a scroll.
 */
namespace Orvel;

public partial class UICurveScrollBase : Component
{
    public UIList? mList;
    public float fSpace = 1f;
    public Curve? cvX;
    public Curve? cvY;
    public Curve? cvZ;
    public Curve? cvScale;
    public Curve? cvVisibility;
    public float fVisibleRangeMin;
    public float fVisibleRangeMax;
    public UILuaNode? mLuaListener;
    public int nSubPanelCount;
    public bool bIsDragging;
    public EaseOutFloat? smPos;
    public List<UICurveScrollSubPanel> lstPanelCached = [];
    public List<UICurveScrollSubPanel> lstOrdered = [];
    /// <summary>
    /// Starts at -999, well away from the 0 at which a sub-panel's fPos starts.
    /// </summary>
    public float fOldPos = -999f;
    public bool bChangedLastFrame;
}
