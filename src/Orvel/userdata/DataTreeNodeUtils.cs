/*
 * Turns pushed records into tree nodes and hands them to their owner. A packet for the current
 * user goes node by node to his AddUpdateChild, which sorts by parent id; any other packet can
 * change only the system variables. Records of a kind that AnyToTreeNode does not map are skipped.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Takes pushed records to whom they belong.</summary>
[Script]
public static partial class DataTreeNodeUtils
{
    public static void OnRecvGetAny(GetAnyRes res)
    {
        // The tree changes first, so that whoever is notified finds the new data in it.
        AddUpdateTreeNode(res);
        GetAnyNotifier.NotifyGetAny(res);
    }

    public static void AddUpdateTreeNode(GetAnyRes res)
    {
        var user = _FindUserNode(res.Uid);
        if (user == null)
        {
            _ProcGlobalTreeNode(res);
            return;
        }
        foreach (var any in res.Item)
            if (AnyToTreeNode(any) is { } node) user.AddUpdateChild(node, res, true);
    }

    /// <summary>
    /// Uid 0 is ruled out because a user without a record has the id 0 too.
    /// </summary>
    static GameUser? _FindUserNode(long uid) => uid != 0 && UserSelf.Cur?.GetID() == uid ? UserSelf.Cur : null;

    static void _ProcGlobalTreeNode(GetAnyRes res)
    {
        if (res.Pid != OBJECT_SYSTEM) return;
        foreach (var any in res.Item)
            if (any.Type == OBJECT_VARIABLE && AnyToTreeNode(any) is GameVariable variable)
                GameContext.mClient?.mSysVarList.AddUpdate(variable, res.Evt, true);
    }

    /// <summary>The record as a node, or null for a kind that has none.</summary>
    public static DataTreeNode_Base? AnyToTreeNode(Entity.Any any) => any.Type switch
    {
        OBJECT_ROLE => new GameRole(Entity.Role.Parser.ParseFrom(any.Data)),
        OBJECT_VARIABLE => new GameVariable(Entity.Variable.Parser.ParseFrom(any.Data)),
        OBJECT_ATTR => GameAttr.ParsePB(Entity.Attr.Parser.ParseFrom(any.Data)),
        _ => null,
    };
}
