/*
 * Extends UIWidgetRepositioner with the settings of a grid, whose cells are 200 by 200 by default.
 */
namespace Orvel;

public partial class UIGridSimple : UIWidgetRepositioner
{
    public int maxPerLine;
    public float cellWidth = 200f;
    public float cellHeight = 200f;
    public bool hideInactive = true;
    public bool bAutoFitBounds = true;
    public bool sorted;
    public bool mReposition;
    public bool mInitDone;
}
