/*
 * Reaches the logged-in player through UserSelf.Cur, read anew on each access, so a change of user
 * shows at once. Three query methods fill a RoleLvlExpQuery, for the current user, a role or an
 * item, and return it blank when there is no level record. For roles and items, ItemMapConf first
 * gives the CostIdx under which ItemUpgradeConf is then asked for the steps.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Shortcuts to the data of the logged-in player.</summary>
[Script("ScriptInterface.UserFunc")]
public static partial class UserFunc
{
    /// <summary>
    /// Index of the VariableConf row whose Val is the highest level.
    /// </summary>
    const int TopLevel = 501503;

    public static UserSelf? CurUser => UserSelf.Cur;
    public static GameRole? CurRole => CurUser?.mRole;
    public static long CurUserID => CurUser?.GetID() ?? 0;
    public static long CurRoleID => CurRole?.RoleID ?? 0;
    public static int CurRoleCls => CurRole?.RoleCls ?? 0;
    /// <summary>
    /// Falls back to 1 without a user, where the ids and the class fall back to 0.
    /// </summary>
    public static int CurUserLvl => CurUser?.UserLvl ?? 1;
    public static QuestMgr? QuestMgr => CurUser?.mQuestMgr;
    public static ItemPackage? ItemPackage => CurUser?.mPackage;
    public static ItemListGainNotifier ItemListGainNotifier => ItemListGainNotifier.Instance;
    public static FriendManager? FriendMgr => CurUser?.mFriendManager;
    public static MailManager? MailMgr => CurUser?.mMailManager;
    public static int TotalCombat => CurUser?.MainAttrAddRolesAttr?.combat ?? 0;

    /// <summary>A level and the experience in it.</summary>
    public sealed class RoleLvlExpQuery
    {
        public int nLvl;
        public bool bIsMaxLvl;
        public int nExpCur;
        public int nExpMaxInLvl;
        public long nTotalExp;

        public override string ToString() =>
            $"RoleLvlExpQuery:nLvl = {nLvl}, bIsMaxLvl = {bIsMaxLvl}, nExpCur = {nExpCur}, "
            + $"nExpMaxInLvl = {nExpMaxInLvl}, nTotalExp = {nTotalExp}";
    }

    /// <summary>
    /// Without the table row, no level counts as the highest.
    /// </summary>
    static bool IsTopLevel(int lvl) => VariableConf.Instance.GetVariableConf(TopLevel) is { } row && lvl >= row.Val;

    public static RoleLvlExpQuery QueryCurRoleLvlExp()
    {
        var query = new RoleLvlExpQuery();
        if (CurUser?.mAttr.FindByType(ATTR_UPGRADE_LEVEL) is not { } record)
            return query;

        query.nLvl = CurUserLvl;
        query.bIsMaxLvl = IsTopLevel(query.nLvl);
        query.nExpMaxInLvl = RoleExpConf.Instance.GetExpConfByLevel(query.nLvl);
        query.nExpCur = record.src.Exp;
        // The user's total is the number of ITEM_EXP in the bag, not a sum over table rows as for
        // roles and items.
        query.nTotalExp = CurUser.mPackage.GetItemNum(ITEM_EXP);
        return query;
    }

    public static RoleLvlExpQuery QueryRoleLvlExp(GameRole? role)
    {
        var query = new RoleLvlExpQuery();
        if (role?.mAttr.FindByType(ATTR_UPGRADE_LEVEL) is not { } record)
            return query;

        query.nLvl = record.lvl;
        query.bIsMaxLvl = IsTopLevel(query.nLvl);
        query.nExpCur = record.src.Exp;
        // Without a mapping, level, maximum flag and current experience are already set; the other
        // two fields stay 0.
        if (ItemMapConf.Instance.Find(role.GetNodeIdx(), ATTR_UPGRADE_LEVEL) is not { } map)
            return query;

        // A level without a step gives 0 here, whereas QueryItemLvlExp gives the current
        // experience.
        query.nExpMaxInLvl =
            ItemUpgradeConf.Instance.GetUpgradeConf(map.CostIdx, ATTR_UPGRADE_LEVEL, query.nLvl)?.Exp ?? 0;
        // Widened to long before adding, so the sum cannot overflow an int. With 100 and 200 for
        // levels 1 and 2, a role at level 3 with 50 has 350.
        query.nTotalExp =
            (long)ItemUpgradeConf.Instance.GetTotalExp(map.CostIdx, ATTR_UPGRADE_LEVEL, query.nLvl) + query.nExpCur;
        return query;
    }

    /// <summary>
    /// The item's level and the experience in it. At the highest level nExpMaxInLvl equals nExpCur, so that a bar is
    /// full.
    /// </summary>
    public static RoleLvlExpQuery QueryItemLvlExp(Item? item, int attrType)
    {
        var query = new RoleLvlExpQuery();
        if (item?.FindAttrByType(attrType) is not { } record)
            return query;

        query.nLvl = record.lvl;
        if (ItemMapConf.Instance.Find(item.src.Idx, attrType) is not { } map)
            return query;

        // The highest level is recognised by the lack of a step in the upgrade table, not by
        // IsTopLevel, so each kind of item can end at its own level.
        var step = ItemUpgradeConf.Instance.GetUpgradeConf(map.CostIdx, attrType, query.nLvl);
        query.bIsMaxLvl = step == null;
        query.nExpCur = record.src.Exp;
        query.nExpMaxInLvl = step?.Exp ?? record.src.Exp;
        query.nTotalExp =
            (long)ItemUpgradeConf.Instance.GetTotalExp(map.CostIdx, attrType, query.nLvl) + record.src.Exp;
        return query;
    }

    /// <summary>Example values, for scripts that need a fighter's attributes and have no hero.</summary>
    public static RoleBattleAttr CreateATempRoleBattleAttr() =>
        new()
        {
            lvl = 10,
            hp = 1726,
            atk = 300,
            def = 245,
            atkdev = 37,
        };
}
