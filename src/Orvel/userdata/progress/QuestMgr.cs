namespace Orvel;

/// <summary>The quests of the logged-in player. Listeners are notified at most once a frame.</summary>
public sealed partial class QuestMgr : GetAnyNotifier.Listener, UserEventMgr.Listener, GameVariableList.Listener
{
    public const int NORMAL_QUEST_TYPE_MAX = 10;

    /// <summary>The quests that have changed; one that changed twice stands there twice.</summary>
    public sealed class QuestUpdateEvent
    {
        public readonly List<GameQuest> lstQuest = [];
        public int Count => lstQuest.Count;

        public GameQuest? At(int i) => (uint)i < (uint)lstQuest.Count ? lstQuest[i] : null;

        public bool ContainsQuest(int idx) => lstQuest.Exists(quest => quest.idx == idx);
    }

    /// <summary>Hears of changed quests.</summary>
    public interface Listener
    {
        void OnQuestChanged(QuestUpdateEvent ev);
    }

    /// <summary>Passes changed quests on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnQuestChanged(QuestUpdateEvent ev) => NotifyLua("OnQuestUpdate", ScriptUtils.GetParams1(ev));
    }

    public readonly List<GameQuest> lstQuest = [];
    readonly ListenerList<Listener> lstListener = new();
    readonly QuestUpdateEvent _LastQuestUpdateEv = new();
    bool bPushNotify;

    public UserSelf mOwner;

    /// <summary>Whether the server has pushed quests since the login; those of the login itself do not count.</summary>
    public bool bHaveReceivedQuestList;

    public QuestMgr(UserSelf owner)
    {
        mOwner = owner;
        GetAnyNotifier.AddListener(this);
    }

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void NotifyChange(QuestUpdateEvent ev) =>
        lstListener.Tell(ev, static (listener, changed) => listener.OnQuestChanged(changed));

    /// <summary>Fills the list with all quests of the table, without any progress.</summary>
    public void InitAndResetAllQuests()
    {
        lstQuest.Clear();
        foreach (var row in QuestConfMgr.Instance.mQuestBaseConf?.Item ?? [])
            lstQuest.Add(new(new() { Idx = row.Idx }, row));
    }

    public bool AddUpdate(GameQuest qst, bool bNotify)
    {
        var held = FindByIdx(qst.idx);
        if (held == null)
            lstQuest.Add(held = qst);
        else
        {
            string before = LogMgr.IsOn(LogMgr.LOG_FUNCTION) ? held.ToString() : "";
            held.UpdateSrc(qst.src);
            LogMgr.Log(LogMgr.LOG_FUNCTION, $"qst update:{before}->{held}");
        }
        _LastQuestUpdateEv.lstQuest.Add(held);
        if (held.CheckTag("AutoDone"))
            AutoPostProcQuestChange(held);
        bPushNotify |= bNotify;
        return true;
    }

    /// <summary>Claims the quest's reward, if that can be claimed.</summary>
    public void AutoPostProcQuestChange(GameQuest? qst)
    {
        if (qst?.IsSuccessful == true)
            GameSend.SendQuest(qst);
    }

    /// <summary>Called once a frame: notifies the listeners of changed quests.</summary>
    public void DoUpdate()
    {
        if (!bPushNotify)
            return;

        bPushNotify = false;
        NotifyChange(_LastQuestUpdateEv);
        _LastQuestUpdateEv.lstQuest.Clear();
    }

    /// <summary>
    /// Empties the list. Changes of which the listeners do not know yet still reach them with the next update.
    /// </summary>
    public void Clear()
    {
        lstQuest.Clear();
        bHaveReceivedQuestList = false;
    }

    public void RemoveAllQuestByType(int nType) => lstQuest.RemoveAll(quest => quest.conf.Type == nType);

    public void OnRecvGetAny(GetAnyRes msg) => bHaveReceivedQuestList |= msg.Type == OBJECT_QUEST;

    /// <summary>A quest's clock was started or stopped.</summary>
    public void OnUserEventUpdate(UserEventMgr.UserEvent ev)
    {
        if (ev.evt.idx != EVENT_QUEST_TIMER || FindByIdx(ev.evt.src.ArgA) is not { } quest)
            return;

        quest.RefreshTimerEvent();
        Report(quest);
    }

    /// <summary>A variable of the server has changed, which may have voided the progress of quests.</summary>
    public void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        foreach (var quest in lstQuest)
            if (quest.conf.VariableSys == ev.idx)
                Report(quest);
    }

    void Report(GameQuest quest)
    {
        _LastQuestUpdateEv.lstQuest.Add(quest);
        bPushNotify = true;
    }
}
