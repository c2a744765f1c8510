/*
 * Wraps one item record as a node of the data tree; id, index, parent and status are read from src
 * on each call.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>One item of a user.</summary>
[Script]
public partial class Item(Entity.Item src) : DataTreeNode
{
    public int sort;
    public bool isFirstGet;

    public Entity.Item src = src;

    public override long GetNodeID() => src.Id;
    public override int GetNodeType() => OBJECT_ITEM;
    public override int GetNodeIdx() => src.Idx;
    public override long GetParentID() => src.Pid;
    public override int GetNodeStatus() => src.Status;
}
