/*
 * Holds a list and two nodes for a path, with a spacing of 1.5.
 */
namespace Orvel;

public partial class UIPosPathForItem : Component
{
    public UIList? m_ListItem;
    public Node? m_PositionParent;
    public Node? m_PathName;
    public float m_DeltaDistance = 1.5f;
    public bool m_ShowForFirstTime = true;
}
