namespace Orvel;

public partial class GameUser
{
    /// <summary>Takes and unpacks the user's record. Scripts call this after the login.</summary>
    public void SetUser(Entity.User user)
    {
        src = user;
        ReinitUserSubData();
        bLoadComplete = true;
    }

    /// <summary>
    /// Moves the record's contents into the lists. Call it only once for each record: a second call would leave the
    /// user without heroes.
    /// </summary>
    public void ReinitUserSubData()
    {
        _UnpackUserData();
        AutoSelectCurRole();
        nLastNotifyLvl = UserLvl;
    }

    public virtual void _UnpackUserData()
    {
        if (src == null)
            return;

        lstRoles.Clear();
        foreach (var record in src.Role)
        {
            if (record.Status == OBJECT_STATUS_REMOVED)
                continue;

            var role = new GameRole(record) { mParentUser = this };
            lstRoles.AddUpdate(role, false);
            role.UnpackRawData();
        }
        // The bag is not emptied first: the answer to a relogin may come without items.
        foreach (var record in src.Item)
        {
            if (record.Status == OBJECT_STATUS_REMOVED || Item.ParsePB(record) is not { } item)
                continue;

            item.UnPackRawData();
            mPackage.AddUpdateItem(item, false);
        }
        foreach (var record in src.Variable)
            if (record.Status != OBJECT_STATUS_REMOVED)
                mVar.AddUpdate(new GameVariable(record), 0, false);
        foreach (var record in src.Attr)
            if (record.Status != OBJECT_STATUS_REMOVED)
                mAttr.AddUpdate(GameAttr.ParsePB(record), false, 0);
        src.Role.Clear();
        src.Item.Clear();
        src.Variable.Clear();
        src.Attr.Clear();
        foreach (var record in src.Evt)
            if (record.Status != OBJECT_STATUS_REMOVED)
                _ProcGameEvent(new GameEvent(record));
    }

    /// <summary>
    /// Takes a pushed record. If the user himself owns it, it goes into the list of its kind. Otherwise it goes to its
    /// owner, such as one of the user's roles or items.
    /// </summary>
    public override void AddUpdateChild(DataTreeNode_Base subnode, GetAnyRes? respack, bool bNotify)
    {
        long owner = subnode.GetParentID();
        if (owner == GetID())
        {
            TakeOwn(subnode, respack?.Evt ?? 0, respack?.Tag ?? 0, bNotify);
            return;
        }
        if (FindSubNodeByID(owner) is not { } parent)
        {
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"No node parent found:{owner}");
            return;
        }
        if (parent is DataTreeNexus nexus)
            nexus.AddUpdateChild(subnode, respack, bNotify);
        else if (subnode is DataTreeNode child && parent is DataTreeNode holder)
        {
            DataTreeNodeUtils.SetParent(child, holder);
            holder._OnChildUpdate(child);
        }
        if (bNotify)
            NotifyNodeUpdate(new() { node = subnode, parent = parent });
    }

    void TakeOwn(DataTreeNode_Base subnode, int evt, int tag, bool bNotify)
    {
        switch (subnode)
        {
            case Item item:
                mPackage.AddUpdateItem(item, bNotify, evt, tag);
                break;
            case GameRole role:
                TakeRole(role, bNotify);
                break;
            case GameVariable variable:
                mVar.AddUpdate(variable, evt, bNotify);
                break;
            case GameAttr attr:
                mAttr.AddUpdate(attr, bNotify, evt);
                break;
            case GameEvent happened:
                _ProcGameEvent(happened);
                break;
        }
    }

    // The new object replaces the old one in the list and as the current hero. If it came without variables or without
    // attributes, it takes over the old ones.
    void TakeRole(GameRole role, bool bNotify)
    {
        role.mParentUser = this;
        role.UnpackRawData();
        if (role.src.Status != OBJECT_STATUS_REMOVED && lstRoles.FindByID(role.RoleID) is { } old)
        {
            role.KeepMissingFrom(old);
            if (mRole == old)
                mRole = role;
        }
        lstRoles.AddUpdate(role, bNotify);
    }

    public override DataTreeNode_Base? FindSubNodeByID(long id)
    {
        if (mVar.FindByID(id) is { } variable)
            return variable;

        for (int i = 0; i < mPackage.Count; i++)
        {
            var item = mPackage.At(i)!;
            if (item.id == id)
                return item;
            if (item.FindChildByID(id) is { } below)
                return below;
        }
        for (int i = 0; i < lstRoles.Count; i++)
        {
            var role = lstRoles.At(i)!;
            if (role.RoleID == id)
                return role;
            if (role.FindSubNodeByID(id) is { } below)
                return below;
        }
        return null;
    }

    /// <summary>Selects the hero that the user has chosen, else the first one.</summary>
    public virtual void AutoSelectCurRole()
    {
        long chosen = mVar.GetVariableNum64(VARIABLE_USER_ROLE_CURRENT, 0);
        mRole = lstRoles.FindByID(chosen);
        if (mRole != null || lstRoles.Count == 0)
            return;

        mRole = lstRoles.At(0)!;
        if (chosen == 0)
            mVar.SetVar64(VARIABLE_USER_ROLE_CURRENT, mRole.RoleID);
    }

    public virtual void _ProcGameEvent(GameEvent evt)
    {
        if (evt.idx == EVENT_ROLE_TEAM)
            mHeroSkillAssignMgr.AddUpdate(evt);
    }
}
