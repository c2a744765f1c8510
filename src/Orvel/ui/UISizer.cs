/*
 * Extends UIWidgetRepositioner with padding, flags and two separate lists of nodes, both of which
 * start empty rather than null.
 */
namespace Orvel;

public partial class UISizer : UIWidgetRepositioner
{
    public float padding;
    public bool sortName;
    public bool repositionNow;
    public bool bAutoFitSize = true;
    public List<Node> mChildrenAssign = [];
    public List<Node> mChildren = [];
    public bool mStarted;
}
