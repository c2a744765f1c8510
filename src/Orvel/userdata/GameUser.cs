using Google.Protobuf;

namespace Orvel;

/// <summary>One player's account as the client knows it.</summary>
public partial class GameUser : DataTreeNexus, GameVariableList.Listener, GameAttrList.Listener
{
    /// <summary>The user's record. Unpacking moves its roles, items, variables and attributes to the lists.</summary>
    public Entity.User? src;
    public readonly RoleList lstRoles = new();
    public readonly PlayerHeroSkillAssignMgr mHeroSkillAssignMgr;

    /// <summary>The level that listeners know of; 0 until a record is loaded.</summary>
    public int nLastNotifyLvl;

    public ItemPackage mPackage { get; set; } = new();

    /// <summary>The current hero.</summary>
    public GameRole? mRole { get; set; }
    public GameVariableList mVar { get; set; } = new();
    public GameAttrList mAttr { get; set; } = new();
    public bool bLoadComplete { get; set; }

    public GameUser()
    {
        mHeroSkillAssignMgr = new(this);
        mVar.AddListener(this);
        mAttr.AddListener(this);
    }

    /// <summary>The lists stay empty until ReinitUserSubData.</summary>
    public GameUser(Entity.User user)
        : this() => src = user;

    public virtual bool IsSelf => false;

    public long GetID() => src?.Id ?? 0;

    /// <summary>
    /// The user's name without colour tags, so that it cannot look like a text of the system. A default if he has none.
    /// </summary>
    public string GetName() =>
        src is { Name.IsEmpty: false }
            ? ColorTags.Remove(src.Name.ToStringUtf8())
            : DirectTranslationMgr.Find("岚墨小子");

    public int GetVIP() => mVar.GetVariableNum(VARIABLE_USER_VIP, 0);

    public int UserLvl => mAttr.FindByType(ATTR_UPGRADE_LEVEL)?.lvl ?? 1;

    public GameRole? GetCurRole() => mRole;

    public GameAttr? MainAttr => mAttr.TotalAttr();

    /// <summary>The record for the user and all his heroes together, with their combat power.</summary>
    public GameAttr? MainAttrAddRolesAttr => mAttr.FindByType(ATTR_USER);

    const int NeverSeen = 99999999;

    /// <summary>
    /// 0 while the user is online. After a logout, despite the name, the seconds between the login and that logout.
    /// Very large if no login is known.
    /// </summary>
    public virtual int GetOfflineSeconds()
    {
        if (mVar.FindByIdx(VARIABLE_USER_LOGIN) is not { } login)
            return NeverSeen;

        return mVar.FindByIdx(VARIABLE_USER_LOGOUT) is { } logout ? Math.Max(0, logout.src.Stamp - login.src.Stamp) : 0;
    }

    public override long GetNodeID() => GetID();

    public override int GetNodeType() => OBJECT_USER;

    public override string ToString() =>
        src == null ? "User null" : $"User {src.Id}, stamp={GameTime.GetDateTimeByTime32(src.Stamp)}";

    public virtual void Clear()
    {
        mPackage.Clear();
        lstRoles.Clear();
        mVar.Clear();
        mAttr.Clear();
        mHeroSkillAssignMgr.Clear();
        mRole = null;
    }

    /// <summary>A copy without listeners and without a current hero.</summary>
    public GameUser Clone()
    {
        var copy = new GameUser { src = src?.Clone() };
        for (int i = 0; i < lstRoles.Count; i++)
        {
            var role = lstRoles.At(i)!.Clone();
            role.mParentUser = copy;
            copy.lstRoles.AddUpdate(role, false);
        }
        for (int i = 0; i < mPackage.Count; i++)
            copy.mPackage.AddUpdateItem((Item)mPackage.At(i)!.Clone(), false);
        for (int i = 0; i < mVar.Count; i++)
            copy.mVar.AddUpdate((GameVariable)mVar.At(i).Clone(), 0, false);
        for (int i = 0; i < mAttr.Count; i++)
            copy.mAttr.AddUpdate((GameAttr)mAttr.At(i).Clone(), false, 0);
        for (int i = 0; i < mHeroSkillAssignMgr.Count; i++)
            copy.mHeroSkillAssignMgr.AddUpdate((GameEvent)mHeroSkillAssignMgr.At(i)!.Clone());
        return copy;
    }
}
