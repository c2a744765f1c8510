namespace Orvel;

/// <summary>A quest in a list, with its progress and its next reward.</summary>
public class UIQuestBtn : TranslatedListItem, QuestMgr.Listener
{
    /// <summary>For scripts, which can set its sprite.</summary>
    public Image? imIcon;
    public UITextLocalize? ltxtName;

    /// <summary>
    /// 1 when the reward can be claimed, 2 when nothing is left to claim. While the quest is under way, 3 if it has a
    /// timer, else 0.
    /// </summary>
    public UIChildrenSwitcher? csState;
    public UITextLocalize? ltxtReq;
    public UITextLocalize? ltxtCurStageDesc;
    public UITextLocalize? ltxtProgress;
    public string sProgressFormat = "{0}/{1}";
    public Slider? progQuest;
    public Image? imProgQuest;
    public UITextLocalize? ltxtReqLvl;
    public UIItemButtonList? lstRew;
    public UICountDown? cdTime;
    public UIWidgetRepositioner? repos;
    public Node? goEvent;
    public UILuaNode? nodeEvent;

    /// <summary>The event of the button that leads the player to the quest.</summary>
    public string sNotifyQuestOP = "";

    [NotData]
    public GameQuest? mQuest;
    public bool bAutoRefresh;

    protected override void OnEnabled()
    {
        if (bAutoRefresh)
            UserFunc.QuestMgr?.AddListener(this);
    }

    protected override void OnDisabled() => UserFunc.QuestMgr?.RemoveListener(this);

    public void ShowQuest(GameQuest? quest)
    {
        mQuest = quest;
        if (quest == null)
            return;

        try
        {
            Fill(quest);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
        Node.Get<UILuaNode>()?.OnEventWithParam("ShowQuest", ScriptUtils.GetParams2(this, quest));
    }

    void Fill(GameQuest quest)
    {
        if (ItemGroupConf.Instance.GetAGroupConf(EVENT_QUEST_PROG_C_SET, quest.idx, -1) == null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"ItemGroup: quest {quest.idx} has no rewards");
            return;
        }

        var (text, total, current, level) = Describe(quest);
        total = Math.Max(total, 1);
        ltxtName.Write(quest.conf.Name);
        ltxtCurStageDesc.Write(quest.GetItemGroupDesc());
        ltxtReq.Write(text);
        ltxtProgress.Write(sProgressFormat.With(current, total));
        progQuest.ShowShare(current, total);
        if (imProgQuest.IsAlive())
            imProgQuest.Amount = TemplateParts.Share(current, total);
        ltxtReqLvl.Write(level != 0 && UserFunc.CurUserLvl < level ? "需求等级:" + level : "");
        csState.Switch(
            (GameQuest.eQuestStatus)quest.Status switch
            {
                GameQuest.eQuestStatus.succ => 1,
                GameQuest.eQuestStatus.end => 2,
                GameQuest.eQuestStatus.waittime => 3,
                _ => 0,
            }
        );
        if (lstRew.IsAlive())
            lstRew.ShowItemList(quest.GetReward());
        if (cdTime.IsAlive())
            cdTime.SetCountDownSecond(quest.TimeEventRemain);
        if (repos.IsAlive())
            repos.Reposition();
    }

    /// <summary>
    /// The quest's text, the progress that its next step requires, the progress so far, and the required level, as the
    /// scripts return them. If the scripts return nothing, the progress so far is that of the steps already claimed.
    /// </summary>
    static (string Text, int Total, int Current, int Level) Describe(GameQuest quest)
    {
        ScriptMgr.Instance.ScriptStaticCall("QuestLua.GetQuestDesc", ScriptUtils.GetParams1(quest), out object?[]? all);
        return all is [var text, var total, var current, var level, ..]
            ? (text?.ToString() ?? "", ScriptUtils.ToInt(total), ScriptUtils.ToInt(current), ScriptUtils.ToInt(level))
            : (quest.conf.Brief, quest.GetARewardItemGroup()?.ArgB ?? 0, quest.GetClientProgress(), 0);
    }

    public void OnBtnDoneQuest()
    {
        if (mQuest != null)
            Claim(mQuest);
    }

    internal static void Claim(GameQuest quest)
    {
        GameSend.SendQuest(quest);
        UIWaitBlock.AwaitAnswer("完成任务");
    }

    public void OnBtnGuide()
    {
        LogMgr.Log(LogMgr.LOG_DEBUG, $"Guide:{mQuest}");
        if (sNotifyQuestOP == "")
            return;

        goEvent?.Send(sNotifyQuestOP, mQuest);
        nodeEvent?.OnEventWithParam(sNotifyQuestOP, ScriptUtils.GetParams1(mQuest));
    }

    public virtual void OnQuestChanged(QuestMgr.QuestUpdateEvent ev)
    {
        if (!bAutoRefresh)
            return;

        for (int i = 0; i < ev.Count; i++)
            if (ev.At(i) is { } quest && quest.idx == mQuest?.idx)
                ShowQuest(quest);
    }

    protected override string[] Formats
    {
        get => [sProgressFormat];
        set => sProgressFormat = value[0];
    }
}
