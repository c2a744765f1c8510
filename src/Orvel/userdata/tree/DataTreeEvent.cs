namespace Orvel;

/// <summary>One change in the tree of records.</summary>
public sealed class DataTreeEvent
{
    public enum eType
    {
        change,
        add,
        remove,
    }

    public eType mType;
    public DataTreeNode_Base? nodeChanged;
    public DataTreeNode_Base? nodeParent;
    public DataTreeNode_Base? nodeImmediateChild;
}
