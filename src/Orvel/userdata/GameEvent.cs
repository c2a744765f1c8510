using Google.Protobuf;

namespace Orvel;

/// <summary>One event that the server keeps about a player.</summary>
public sealed class GameEvent(Entity.Event src) : DataTreeNode
{
    public Entity.Event src = src;

    public int idx => src.Idx;

    public void _SetSrc(Entity.Event record) => src = record;

    public override void _UpdateSelf(DataTreeNode other)
    {
        if (other is GameEvent evt)
            src = evt.src;
    }

    public override DataTreeNode Clone() => new GameEvent(src.Clone());

    /// <summary>Reads an event, despite the name. Null if the bytes cannot be parsed.</summary>
    public static GameEvent? NewGameVariableFromBuf(byte[] bytes)
    {
        try
        {
            return new GameEvent(Entity.Event.Parser.ParseFrom(bytes));
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_EVENT;

    public override int GetNodeIdx() => src.Idx;

    public override long GetParentID() => src.Pid;

    public override int GetNodeStatus() => src.Status;

    public override string ToString() => "Evt:" + src;
}
