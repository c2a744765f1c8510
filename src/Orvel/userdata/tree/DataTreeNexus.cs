namespace Orvel;

/// <summary>An owner that keeps its records in lists of its own, such as a user or a role.</summary>
public abstract class DataTreeNexus : DataTreeNode_Base
{
    /// <summary>Takes a record that belongs below this node, with the message that brought it.</summary>
    public virtual void AddUpdateChild(DataTreeNode_Base subnode, GetAnyRes? respack, bool bNotify) { }

    public virtual DataTreeNode_Base? FindSubNodeByID(long id) => null;
}
