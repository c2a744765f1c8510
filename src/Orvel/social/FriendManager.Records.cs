namespace Orvel;

// The records of relations and players: how they arrive, and when they join the list.
public sealed partial class FriendManager : SetEventNotifier.Listener, GlobalServerUserInfo.Listener
{
    /// <summary>Takes a pushed record: a relation (an event) or a friend (a user). Scripts call this.</summary>
    public void RecvFriendNode(Entity.Any any_buf)
    {
        if (any_buf.Type is not (OBJECT_USER or OBJECT_EVENT))
            return;

        var node = DataTreeNodeUtils.AnyToTreeNode(any_buf);
        if (node is GameUser user)
            _RecvUserSimple(user);
        else if (node is GameEvent evt)
            _RecvEvent(evt.src);
    }

    public void OnSetEvent(SetEventRes res)
    {
        if (res.Event is { Idx: >= EVENT_BUDDY_START and < EVENT_BUDDY_END } evt)
            UpdateFriendStatus(evt);
    }

    public void OnRecvGSUser(GameUser usr) => _RecvUser(usr);

    public void OnGSUserWWWDone() { }

    /// <summary>
    /// Replaces the event of a relation and notifies the listeners. Does nothing if the relation is not listed.
    /// </summary>
    public void UpdateFriendStatus(Entity.Event evt)
    {
        if (GetFriend(new GameFriend { evt = evt }.otherid) is not { } known)
            return;

        known.evt = evt;
        _Notify(known, FRIENDOP_RES_UPDATE);
    }

    void _RecvEvent(Entity.Event evt)
    {
        var relation = new GameFriend { evt = evt };
        if (Waiting(relation.otherid) is { } waiting)
            waiting.evt = evt;
        else if (GetFriend(relation.otherid) != null)
            UpdateFriendStatus(evt);
        else
        {
            lstFriendRecvCached.Add(relation);
            GlobalServerUserInfo.Instance.RequestUser(relation.otherid);
        }
    }

    /// <summary>The relation that waits for this player's record; null if there is none.</summary>
    GameFriend? Waiting(long id) => lstFriendRecvCached.Find(friend => friend.otherid == id);

    void _RecvUser(GameUser usr)
    {
        if (Waiting(usr.GetID()) is { } waiting)
        {
            waiting.usr = usr;
            lstFriendRecvCached.Remove(waiting);
            AddUpdateFriend(waiting, true);
        }
        else if (GetFriend(usr.GetID()) is { } known)
            known.usr = usr;
    }

    /// <summary>Takes only the login and logout variables from a pushed record of a friend.</summary>
    void _RecvUserSimple(GameUser usr)
    {
        if (Waiting(usr.GetID()) != null || GetFriend(usr.GetID())?.usr is not { } known)
            return;

        foreach (var record in usr.src!.Variable)
            if (record.Idx is VARIABLE_USER_LOGIN or VARIABLE_USER_LOGOUT)
                known.mVar.AddUpdate(new GameVariable(record), 0, false);
    }

    public void AddUpdateFriend(GameFriend fr, bool bNotify)
    {
        int at = lstFriends.FindIndex(friend => friend.otherid == fr.otherid);
        if (at >= 0)
            lstFriends[at] = fr;
        else
            lstFriends.Add(fr);
        if (bNotify)
            _Notify(fr, at >= 0 ? FRIENDOP_RES_UPDATE : FRIENDOP_RES_ADD);
    }

    public void UpdateFriendBlack(List<GameFriend> info)
    {
        foreach (var relation in info)
        {
            lstFriends.RemoveAll(friend => friend.otherid == relation.otherid);
            lstFriends.Add(relation);
        }
    }

    public void DelFriend(GameFriend fr)
    {
        if (lstFriends.RemoveAll(friend => friend.otherid == fr.otherid) > 0)
            _Notify(fr, FRIENDOP_RES_DEL);
    }

    /// <summary>
    /// Asks for the friends' records that are missing or outdated, also for relations that are not listed yet.
    /// </summary>
    public void AutoValidateFriendData()
    {
        var users = GlobalServerUserInfo.Instance;
        var ids = lstFriendRecvCached.ConvertAll(static friend => friend.otherid);
        foreach (var friend in lstFriends)
        {
            if (friend.usr == null || users.CheckUserDataOutDate(friend.otherid, USER_OUTDATE_SECONDS))
                ids.Add(friend.otherid);
        }
        users.RequestUserList(ids);
    }
}
