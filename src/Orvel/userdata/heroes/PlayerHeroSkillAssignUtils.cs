namespace Orvel;

/// <summary>Reads line-ups out of the records of a user, and writes them back.</summary>
public static class PlayerHeroSkillAssignUtils
{
    // What a slot of the record holds.
    const int Main = 1;
    const int Summon = 2;
    const int TechBall = 3;
    const int Borrowed = 4;

    /// <summary>An empty line-up, with as many slots as the category of scenes has.</summary>
    public static ModeHeroSkillAssignQueryResult EmptyRoleSkillAssignBySceneCate(int nSceneCate, int nOrder)
    {
        var attr = SceneConfMgr.Instance.GetSceneAttr(nSceneCate);
        return new()
        {
            nSceneCate = nSceneCate,
            nOrder = nOrder,
            arRoleMain = new GameRole?[Slots(attr?.MainRoleMax)],
            arRoleSummon = new GameRole?[Slots(attr?.SupportRoleMax)],
            arTechBall = new Item?[Slots(SceneConfMgr.Instance.GetSceneCateClient(nSceneCate)?.misk_count)],
        };

        int Slots(int? inTable)
        {
            if (inTable < 0)
                LogMgr.LogOnce(LogMgr.LOG_FUNCTION, $"Scene category {nSceneCate} has a line-up of {inTable} slots");
            return inTable is >= 0 and var count ? count : 1;
        }
    }

    /// <summary>
    /// The category's line-up with this index, from 0; an empty one if there is none. Roles and items that the user no
    /// longer has leave no gap, and those for which there is no slot are skipped.
    /// </summary>
    public static ModeHeroSkillAssignQueryResult QueryRoleSkillAssignBySceneCate(GameUser usr, int cate, int order)
    {
        var result = EmptyRoleSkillAssignBySceneCate(cate, order);
        var lineups = usr.mHeroSkillAssignMgr.GetHeroSkillAssignEventByCate(cate);
        if (lineups.ElementAtOrDefault(order) is not { src: var record })
            return result;

        result.nStamp = record.Stamp;
        int mains = 0;
        int summons = 0;
        int balls = 0;
        foreach (var arg in record.Args)
        {
            if (arg.Id == 0)
                continue;

            switch (arg.Num)
            {
                case Main:
                    Fill(result.arRoleMain, ref mains, usr.lstRoles.FindByID(arg.Id));
                    break;
                case Summon:
                    Fill(result.arRoleSummon, ref summons, usr.lstRoles.FindByID(arg.Id));
                    break;
                case TechBall:
                    Fill(result.arTechBall, ref balls, usr.mPackage.FindByID(arg.Id));
                    break;
                case Borrowed:
                    Fill(result.arRoleSummon, ref summons, LentBy(arg.Id));
                    break;
            }
        }
        return result;
    }

    static void Fill<T>(T?[] slots, ref int next, T? who)
        where T : class
    {
        if (who != null && next < slots.Length)
            slots[next++] = who;
    }

    /// <summary>The hero that a friend lends: the one he has chosen for that, else his first.</summary>
    static GameRole? LentBy(long friend)
    {
        if (UserSelf.Cur?.mFriendManager.GetFriend(friend)?.usr is not { } user)
            return null;

        return user.lstRoles.FindByID(user.mVar.GetVariableNum64(VARIABLE_USER_ROLE_HELP, 0)) ?? user.lstRoles.At(0);
    }

    /// <summary>A line-up of the current hero and the user's other heroes, each class once.</summary>
    public static ModeHeroSkillAssignQueryResult DefaultInitialRoleSkillAssign(GameUser usr, int nSceneCate)
    {
        var result = EmptyRoleSkillAssignBySceneCate(nSceneCate, 0);
        result.nStamp = GameTime.CurServerTime;
        var used = new HashSet<int>();
        if (usr.GetCurRole() is { } current)
            used.Add(current.RoleCls);
        if (result.MainRoleCount > 0)
            result.arRoleMain[0] = usr.GetCurRole();
        FillWithOthers(result.arRoleMain, 1);
        FillWithOthers(result.arRoleSummon, 0);
        return result;

        void FillWithOthers(GameRole?[] slots, int next)
        {
            for (int i = 0; i < usr.lstRoles.Count && next < slots.Length; i++)
                if (used.Add(usr.lstRoles.At(i)!.RoleCls))
                    slots[next++] = usr.lstRoles.At(i);
        }
    }

    public static GameEvent HeroSkillAssignToEvent(ModeHeroSkillAssignQueryResult qRole)
    {
        var record = new Entity.Event
        {
            Idx = EVENT_ROLE_TEAM,
            ArgA = qRole.nSceneCate,
            ArgB = qRole.nOrder,
            Stamp = GameTime.CurServerTime,
        };
        foreach (var role in qRole.arRoleMain)
            if (role != null)
                Put(Main, role.RoleCls, role.RoleID);
        foreach (var role in qRole.arRoleSummon)
        {
            // A trial role belongs to nobody, so there is no one to borrow it from.
            if (role?.mParentUser is not { } owner)
                continue;

            if (owner == UserSelf.Cur)
                Put(Summon, role.RoleCls, role.RoleID);
            else
                Put(Borrowed, role.RoleCls, owner.GetID());
        }
        foreach (var item in qRole.arTechBall)
            if (item != null)
                Put(TechBall, item.idx, item.id);
        return new(record);

        void Put(int kind, int idx, long id) =>
            record.Args.Add(
                new Entity.EventArg
                {
                    Idx = idx,
                    Id = id,
                    Num = kind,
                }
            );
    }

    /// <summary>
    /// Sends the line-up to the server. With bSyncToLocal it is stored here as well, so that listeners are notified
    /// before the server answers.
    /// </summary>
    public static void SendHeroSkillAssign(ModeHeroSkillAssignQueryResult qRole, bool bSyncToLocal)
    {
        var req = GameSend.NewSendEvent();
        req.Event = HeroSkillAssignToEvent(qRole).src;
        GameSend.SendEventPack(req);
        if (bSyncToLocal)
            UserSelf.Cur?.mHeroSkillAssignMgr.AddUpdate(new(req.Event));
    }

    public static void ApplyHeroSkillAssignToUser(GameUser usr, ModeHeroSkillAssignQueryResult qRole) =>
        usr.mHeroSkillAssignMgr.AddUpdate(HeroSkillAssignToEvent(qRole));

    /// <summary>When the user last changed a line-up of that category.</summary>
    public static int GetHeroSkillAssignStamp(GameUser usr, ModeHeroSkillAssignQueryResult qRole) =>
        usr
            .mHeroSkillAssignMgr.GetHeroSkillAssignEventByCate(qRole.nSceneCate)
            .Select(evt => evt.src.Stamp)
            .DefaultIfEmpty()
            .Max();
}
