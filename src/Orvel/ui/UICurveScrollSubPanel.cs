/*
 * Extends a list item with a position, two depth numbers and a reference to a scroll.
 */
namespace Orvel;

public partial class UICurveScrollSubPanel : UIListItem
{
    public float fPos;
    public UILuaNode? nodeBtn;
    public int nPanelStartDepth = 1;
    public int nWidgetDepthPerLayer = 10;
    public UICurveScrollBase? scrParemt;
}
