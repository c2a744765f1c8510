/*
 * Extends UIWidgetRepositioner with a node that is the parent of a list of positions.
 */
namespace Orvel;

public partial class UISetChildListPosition : UIWidgetRepositioner
{
    public bool hideInactive = true;
    public Node? trPosListParent;
    public bool bApplyScale;
    public float fWarpLocalX;
    public bool mInitDone;
    public bool mReposition;
}
