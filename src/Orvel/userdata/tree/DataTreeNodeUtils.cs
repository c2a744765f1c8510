namespace Orvel;

/// <summary>Passes pushed records on to their owners.</summary>
public static class DataTreeNodeUtils
{
    public static void OnRecvGetAny(GetAnyRes res)
    {
        var stay = new PlayerStay();
        AddUpdateTreeNode(res);
        if (!stay.IsOver)
            GetAnyNotifier.NotifyGetAny(res);
    }

    public static void AddUpdateTreeNode(GetAnyRes res)
    {
        if (_FindUserNode(res.Uid) is { } user)
            _UserAddUpdateTreeNode(user, res);
        else
            _ProcGlobalTreeNode(res);
    }

    /// <summary>
    /// The user with this id, if he is the logged-in one, or if the current mode has a character of his with the same
    /// id; else null.
    /// </summary>
    static GameUser? _FindUserNode(long uid)
    {
        if (uid == 0)
            return null;
        if (UserSelf.Cur is { } self && self.GetID() == uid)
            return self;
        return GameContext.mCurGameMode?.mPlayerManager?.GetPlayer(uid)?.ParentUser is { } owner && owner.GetID() == uid
            ? owner
            : null;
    }

    static void _UserAddUpdateTreeNode(GameUser user, GetAnyRes res) =>
        ForEachRecord(
            res,
            any =>
            {
                if (AnyToTreeNode(any) is { } node)
                    user.AddUpdateChild(node, res, true);
            }
        );

    /// <summary>
    /// Takes records for which no user was found. Only configuration tables and the server's own variables have an
    /// effect.
    /// </summary>
    static void _ProcGlobalTreeNode(GetAnyRes res)
    {
        if (_PeekGetAnyObjectType(res) == OBJECT_CONFIG)
        {
            ForEachRecord(res, static any => _RecvOneConfig(any.Data));
            return;
        }
        if (res.Pid != OBJECT_SYSTEM || GameContext.mClient is not { } client)
            return;

        ForEachRecord(
            res,
            any =>
            {
                if (any.Type == OBJECT_VARIABLE)
                    client.mSysVarList.AddUpdate((GameVariable)AnyToTreeNode(any)!, res.Evt, true);
            }
        );
    }

    static int _PeekGetAnyObjectType(GetAnyRes res) => res.Item.Count > 0 ? res.Item[0].Type : 0;

    static void _RecvOneConfig(Google.Protobuf.ByteString data)
    {
        var config = Entity.Config.Parser.ParseFrom(data);
        ServerConfigMgr.Instance.SetConfigFromBuffer(config.Idx, config.Data.ToByteArray());
    }

    /// <summary>
    /// Skips a bad record, since those behind it would otherwise be missing until the next login. Stops when a listener
    /// has logged the player out, since the rest would go to the next player.
    /// </summary>
    static void ForEachRecord(GetAnyRes res, Action<Entity.Any> take)
    {
        var stay = new PlayerStay();
        foreach (var any in res.Item)
        {
            if (stay.IsOver)
                return;

            try
            {
                take(any);
            }
            catch (Exception e)
            {
                LogMgr.LogError(
                    LogMgr.LOG_FUNCTION,
                    $"A pushed record of type {any.Type} was skipped: {e.Message}",
                    true
                );
                LogMgr.LogException(e);
            }
        }
    }

    /// <summary>
    /// The record as a node. Null for a type that has none, and for items and quests that their table doesn't know.
    /// </summary>
    public static DataTreeNode_Base? AnyToTreeNode(Entity.Any any) =>
        any.Type switch
        {
            OBJECT_USER => new GameUser(Entity.User.Parser.ParseFrom(any.Data)),
            OBJECT_ROLE => new GameRole(Entity.Role.Parser.ParseFrom(any.Data)),
            OBJECT_ITEM => Item.ParsePB(Entity.Item.Parser.ParseFrom(any.Data)),
            OBJECT_VARIABLE => new GameVariable(Entity.Variable.Parser.ParseFrom(any.Data)),
            OBJECT_EVENT => new GameEvent(Entity.Event.Parser.ParseFrom(any.Data)),
            OBJECT_QUEST => GameQuest.ParsePB(Entity.Quest.Parser.ParseFrom(any.Data)),
            OBJECT_COST => GameItemCost.ParsePB(Entity.Cost.Parser.ParseFrom(any.Data)),
            OBJECT_ATTR => GameAttr.ParsePB(Entity.Attr.Parser.ParseFrom(any.Data)),
            _ => null,
        };

    /// <summary>
    /// Attaches a record below another one. Does nothing if it is already attached, even to a different one. If the new
    /// parent has a child with its id, that child takes over the record, or is removed if the record's status says so.
    /// </summary>
    public static void SetParent(DataTreeNode child, DataTreeNode parent)
    {
        if (child.GetNodeID() != 0 && child.GetNodeID() == parent.GetNodeID())
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "Error @ SetParent: id dup", true);
            return;
        }
        if (child.mParent is { } old)
        {
            if (old.HasChild(child))
                return;

            old._DelChild(child);
        }
        bool removed = child.GetNodeStatus() == OBJECT_STATUS_REMOVED;
        if (parent.FindChildByID(child.GetNodeID()) is { } held)
        {
            if (removed)
                parent.RemoveOneChild(held, false);
            else
                held._UpdateSelf(child);
            return;
        }
        if (removed)
            return;

        parent._AddChild(child);
        child.mParent = parent;
    }
}
