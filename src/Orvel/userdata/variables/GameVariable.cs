/*
 * Makes a protobuf record usable as a tree node: the node getters read straight from src, so a new
 * record changes id, index and status at once. Since records are swapped whole, GameVariableList
 * can keep the earlier one as the old value of a change.
 */
using Google.Protobuf;

namespace Orvel;

/// <summary>One numbered value of a user, role, item or the server.</summary>
public sealed class GameVariable(Entity.Variable src) : DataTreeNode
{
    /// <summary>Replaced by an update, never edited.</summary>
    public Entity.Variable src { get; private set; } = src;

    public void _SetSrc(Entity.Variable record) => src = record;

    public void UpdateVariable(Entity.Variable record) => src = record;

    /// <summary>
    /// Both nodes share one record afterwards. A node of another kind is ignored.
    /// </summary>
    public override void _UpdateSelf(DataTreeNode other)
    {
        if (other is GameVariable variable)
            src = variable.src;
    }

    /// <summary>
    /// The record is cloned too, so the copy shares nothing with this node.
    /// </summary>
    public override DataTreeNode Clone() => new GameVariable(src.Clone());

    /// <summary>Null if the bytes cannot be parsed.</summary>
    public static GameVariable? NewGameVariableFromBuf(byte[] bytes)
    {
        // An empty array is valid protobuf and gives a record with default values, not null.
        try
        {
            return new GameVariable(Entity.Variable.Parser.ParseFrom(bytes));
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_VARIABLE;

    public override int GetNodeIdx() => src.Idx;

    public override long GetParentID() => src.Pid;

    public override int GetNodeStatus() => src.Status;

    public override string ToString() =>
        $"Var:{src.Id},{src.Idx},{src.Val32},{src.Val64},{src.Val.ToStringUtf8()}, "
        + $"createTime={GameTime.GetDateTimeByTime32(src.Createtime)}, "
        + $"timeStamp={GameTime.GetDateTimeByTime32(src.Stamp)}";
}
