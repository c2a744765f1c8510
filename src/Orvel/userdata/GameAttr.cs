using Vorn.Lua;

namespace Orvel;

/// <summary>One dimension of a user, role or item, with the attributes that belong to it.</summary>
[Script]
public sealed partial class GameAttr(Entity.Attr src) : DataTreeNode
{
    public List<GameAttr> lstAttr = [];

    public Entity.Attr src = src;

    public static GameAttr ParsePB(Entity.Attr record) => new(record);

    public int type => src.Type;
    public int idx => src.Idx;
    public int combat => src.Combat;
    public int lvl { get => src.Lvl; set => src.Lvl = value; }

    public override long GetNodeID() => src.Id;
    public override int GetNodeType() => OBJECT_ATTR;
    public override int GetNodeIdx() => src.Idx;
    public override long GetParentID() => src.Pid;
    public override int GetNodeStatus() => src.Status;
}
