namespace Orvel;

/// <summary>
/// The logged-in player. The same object serves every login. When the player leaves, its lists are emptied, but his id
/// and name stay until the next login.
/// </summary>
public class UserSelf : GameUser
{
    static UserSelf? _instance;

    static UserSelf() => StaticState.Register(() => _instance = null);

    public static UserSelf? Cur => _instance;
    public static UserSelf? instance => _instance;

    public FriendManager mFriendManager { get; set; }
    public MailManager mMailManager { get; set; }
    public QuestMgr mQuestMgr { get; set; }
    public UserEventMgr mUserEventMgr { get; set; }

    /// <summary>Free for scripts to use; the client neither reads nor writes it.</summary>
    public int nLastEnterTriggerId;

    public UserSelf()
    {
        _instance = this;
        mFriendManager = new();
        mMailManager = new(this);
        mQuestMgr = new(this);
        mUserEventMgr = new(this);
        mUserEventMgr.AddListener(mQuestMgr);
    }

    public override bool IsSelf => true;

    public override void Clear()
    {
        base.Clear();
        mFriendManager.Clear();
        mMailManager.Clear();
        mQuestMgr.Clear();
        mUserEventMgr.Clear();
        bLoadComplete = false;
    }

    public override void _UnpackUserData()
    {
        base._UnpackUserData();
        mQuestMgr.InitAndResetAllQuests();
        foreach (var record in src?.Quest ?? [])
            if (GameQuest.ParsePB(record) is { } quest)
                mQuestMgr.AddUpdate(quest, false);
    }

    public override void AddUpdateChild(DataTreeNode_Base subnode, GetAnyRes? respack, bool bNotify)
    {
        if (subnode is GameQuest quest && quest.GetParentID() == GetID())
            mQuestMgr.AddUpdate(quest, true);
        else
            base.AddUpdateChild(subnode, respack, bNotify);
    }

    /// <summary>Also sends the selected hero to the server, unless the server has the same one already.</summary>
    public override void AutoSelectCurRole()
    {
        long known = mVar.GetVariableNum64(VARIABLE_USER_ROLE_CURRENT, 0);
        base.AutoSelectCurRole();
        if (mRole != null && mRole.RoleID != known)
            GameSend.SendVariable64(VARIABLE_USER_ROLE_CURRENT, mRole.RoleCls, mRole.RoleID);
    }

    public override void _ProcGameEvent(GameEvent evt)
    {
        base._ProcGameEvent(evt);
        if (evt.idx != EVENT_ROLE_TEAM)
            mUserEventMgr.AddUpdate(evt);
    }

    /// <summary>Also handles the variable by which the server sends the player to another scene.</summary>
    public override void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        if (ev.idx == VARIABLE_USER_SCENE && ev.var.src.Val64 != 0)
        {
            if (GameContext.mCurGameMode is { } mode)
                mode.OnRecvChangeSceneByVariable(ev.var);
            else
                ScriptMgr.Instance.ScriptStaticCall(
                    "ClientLua.RecvChangeSceneWithNoGameMode",
                    ScriptUtils.GetParams1(ev.var)
                );
        }
        base.OnVariableEvent(ev);
    }
}
