using Vorn.Lua;

namespace Orvel;

/// <summary>One player's account as the client knows it.</summary>
[Script]
public partial class GameUser : DataTreeNexus
{
    public RoleList? lstRoles;
    public bool bLoadComplete;
    public PlayerHeroSkillAssignMgr? mHeroSkillAssignMgr;
    public int nLastNotifyLvl;
    public List<GameUser.Listener> lstListener = [];

    public Entity.User? src;
    public ItemPackage mPackage { get; set; } = new();
    /// <summary>The current hero.</summary>
    public GameRole? mRole { get; set; }
    public GameVariableList mVar { get; set; } = new();
    public GameAttrList mAttr { get; set; } = new();

    public long GetID() => src?.Id ?? 0;
    public int GetVIP() => mVar.GetVariableNum(VARIABLE_USER_VIP, 0);
    public int UserLvl => mAttr.FindByType(ATTR_UPGRADE_LEVEL)?.lvl ?? 1;
    /// <summary>The user's attributes with those of all heroes.</summary>
    public GameAttr? MainAttrAddRolesAttr => mAttr.FindByType(ATTR_USER);

    public override long GetNodeID() => src!.Id;
    public override int GetNodeType() => OBJECT_USER;

    public override void AddUpdateChild(DataTreeNode_Base subnode, GetAnyRes? respack, bool bNotify)
    {
        if (subnode.GetParentID() != GetID()) return;
        if (subnode is GameVariable variable) mVar.AddUpdate(variable, respack?.Evt ?? 0, bNotify);
        else if (subnode is GameAttr attr) mAttr.AddUpdate(attr, bNotify, respack?.Evt ?? 0);
    }

    public partial class Listener(object? o1, object? o2) : LuaListener_Base(o1, o2)
    {
    }
}
