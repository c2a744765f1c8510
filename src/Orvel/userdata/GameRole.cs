/*
 * Wraps a hero's record as a tree node, with the hero's own variables and attributes in two lists.
 * Its node index is the class, not a position.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>One hero of a user.</summary>
[Script]
public partial class GameRole(Entity.Role src) : DataTreeNexus
{
    /// <summary>
    /// Set by GameUser when it unpacks, receives or clones the role.
    /// </summary>
    public GameUser? mParentUser;
    public List<GameRole> lstRoles = [];

    public Entity.Role src = src;
    public GameVariableList mVar { get; } = new();
    public GameAttrList mAttr { get; } = new();

    public long RoleID => src.Id;
    public int RoleCls => src.Cls;
    /// <summary>
    /// 0 if the hero has no attribute of that type.
    /// </summary>
    public int GetLvl(int tp) => mAttr.GetLvl(tp);

    public override long GetNodeID() => src.Id;
    public override int GetNodeType() => OBJECT_ROLE;
    public override int GetNodeIdx() => src.Cls;
    public override long GetParentID() => src.Pid;
}
