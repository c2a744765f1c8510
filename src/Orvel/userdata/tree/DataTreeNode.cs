namespace Orvel;

/// <summary>A record that can have a parent and children, such as an item with its attributes.</summary>
public abstract partial class DataTreeNode : DataTreeNode_Base
{
    /// <summary>Set only by DataTreeNodeUtils.SetParent; nodes attached any other way have none.</summary>
    public DataTreeNode? mParent;
    public List<DataTreeNode>? lstChild;

    /// <summary>Takes the record of another node of the same kind.</summary>
    public virtual void _UpdateSelf(DataTreeNode other) =>
        LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"_UpdateSelf Unimplemented:{this}", true);

    /// <summary>Called after the server has pushed a record that belongs below this node.</summary>
    public virtual void _OnChildUpdate(DataTreeNode child) { }

    /// <summary>
    /// Passes a change below this node on to the parent. Only <see cref="RemoveOneChild"/> starts such a chain.
    /// </summary>
    public virtual void OnChange(DataTreeEvent ev) => _NotifyParent(ev);

    public void _NotifyParent(DataTreeEvent ev) => mParent?.OnChange(ev);

    /// <summary>A copy with records of its own; null for a kind that cannot be copied.</summary>
    public virtual DataTreeNode? Clone() => null;

    public virtual void _CloneChildrenTo(DataTreeNode other)
    {
        other.RemoveAllChild();
        for (int i = 0; i < lstChild?.Count; i++)
            if (lstChild[i].Clone() is { } copy)
                other._AddChild(copy);
    }

    /// <summary>False for a child that is there already, or that has this node's own id.</summary>
    public bool _AddChild(DataTreeNode child)
    {
        if (GetNodeID() != 0 && GetNodeID() == child.GetNodeID())
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "Error @ add child", true);
            return false;
        }
        lstChild ??= [];
        if (lstChild.Contains(child))
            return false;

        lstChild.Add(child);
        return true;
    }

    public bool _DelChild(DataTreeNode child) => lstChild?.Remove(child) ?? false;

    public bool HasChild(DataTreeNode child) => lstChild?.Contains(child) ?? false;

    public virtual void RemoveAllChild() => lstChild?.Clear();

    /// <summary>Removes a child. With bNotify, this node's parent is notified, not the node itself.</summary>
    public virtual void RemoveOneChild(DataTreeNode node, bool bNotify)
    {
        if (lstChild == null)
            return;

        lstChild.Remove(node);
        if (bNotify)
            _NotifyParent(
                new()
                {
                    mType = DataTreeEvent.eType.remove,
                    nodeChanged = node,
                    nodeParent = this,
                    nodeImmediateChild = this,
                }
            );
    }
}
