/*
 * Shows a quest as a bar with a node for each step, and handles clicks on the nodes. ShowQuest
 * stores the quest, GetNodeReqs turns its reward rows into lstReq, and RefreshUI fills the nodes,
 * which ask StateOf for their state. Two kinds of progress are used: the server's drives the bar
 * and the text, while the client's tells which steps have been claimed. While enabled, the
 * component listens for quest changes and can run the same path again.
 */
namespace Orvel;

/// <summary>A quest whose progress passes a row of steps, each with rewards of its own.</summary>
public sealed class UIQuestChain : Component, QuestMgr.Listener
{
    public enum eProgressType
    {
        normal = 0,
        percent = 1,
    }

    /// <summary>The state of a step, which is also the state of its switcher.</summary>
    internal enum StepState
    {
        Ahead,
        Claimable,
        Passed,
    }

    public eProgressType mShowType;
    public UITextLocalize? ltxtCurProg;
    public UIList? uilstQuestNode;
    public Slider? progQuest;

    [NotData]
    public GameQuest? mQuest;
    public UIChildrenSwitcher? csState;

    /// <summary>"#CUR#" stands for the progress, "#MAX#" for the progress that the last step requires.</summary>
    public string sCurProgFormat = "#CUR#";
    public UILuaNode? nodeEvent;
    public string sEventClickFinQuest = "";
    public string sEventClickUnsuccQuest = "";
    public string sEventClickSuccQuest = "";

    /// <summary>Whether a click on a step claims its reward, if that can be claimed.</summary>
    public bool bAutoSendFinQuest = true;
    public bool bAutoRefreshOnQuestUpdate;

    /// <summary>The progress that each step requires.</summary>
    [NotData]
    public List<int> lstReq = [];

    /// <summary>
    /// Relies on requirements that rise from row to row, so that the last is the largest. It is 0
    /// without steps, which RefreshUI checks before it divides.
    /// </summary>
    public int MaxProg => lstReq.Count > 0 ? lstReq[^1] : 0;

    /// <summary>
    /// The index of the first step whose reward has not been claimed; the number of steps if there is none.
    /// </summary>
    public int CompletedNodeIndex
    {
        get
        {
            int progress = mQuest?.GetClientProgress() ?? 0;
            // With steps at 5, 10 and 20, a client progress of 5 gives index 1, because a
            // requirement has to exceed the progress to count as open. At 20 none does, and the
            // result is 3.
            int next = lstReq.FindIndex(step => step > progress);
            return next >= 0 ? next : lstReq.Count;
        }
    }

    protected override void OnEnabled() => UserSelf.Cur?.mQuestMgr.AddListener(this);

    protected override void OnDisabled() => UserSelf.Cur?.mQuestMgr.RemoveListener(this);

    public void ShowQuest(GameQuest? quest)
    {
        mQuest = quest;
        if (quest == null)
            return;

        GetNodeReqs();
        RefreshUI();
    }

    public void GetNodeReqs()
    {
        lstReq.Clear();
        // A step can have several reward rows, which merge only if they are adjacent: ArgB values
        // of 5, 5, 10 and 20 give the steps 5, 10 and 20. A quest without rows gives no steps.
        foreach (var row in ItemGroupConf.Instance.GetGroupConfList(EVENT_QUEST_PROG_C_SET, mQuest?.idx ?? 0, -1) ?? [])
            if (lstReq.Count == 0 || lstReq[^1] != row.ArgB)
                lstReq.Add(row.ArgB);
    }

    public void RefreshUI()
    {
        if (mQuest is not { } quest)
            return;

        uilstQuestNode.Rows(lstReq.Count);
        for (int i = 0; i < uilstQuestNode?.ActiveCount; i++)
            (uilstQuestNode.At(i) as UIQuestChainNode)?.ShowReq(this, i, lstReq[i]);

        int progress = quest.GetServerProgress();
        // Without the cast the division would be between integers and drop the fraction. A
        // progress of 5 out of 20 gives 0.25.
        float share = MaxProg > 0 ? (float)progress / MaxProg : 0;
        if (progQuest.IsAlive())
            progQuest.Value = share;
        ltxtCurProg.Write(
            mShowType == eProgressType.percent
                ? $"{GameUtils.Digits(share) * 100:F2}%"
                : sCurProgFormat.Replace("#CUR#", progress.ToString()).Replace("#MAX#", MaxProg.ToString())
        );
        // Any other status leaves the switcher as it was.
        switch ((GameQuest.eQuestStatus)quest.Status)
        {
            case GameQuest.eQuestStatus.active:
                csState.Switch(0);
                break;
            case GameQuest.eQuestStatus.succ:
                csState.Switch(1);
                break;
            case GameQuest.eQuestStatus.end:
                csState.Switch(2);
                break;
        }
    }

    public void OnClickNodeBtn(UIQuestChainNode? node)
    {
        if (!node.IsAlive())
            return;

        // Read before the claim is sent, so the event below matches the state that the player
        // clicked. The script gets its event whether or not a claim goes out.
        var state = StateOf(node.nOrder);
        if (state == StepState.Claimable && bAutoSendFinQuest)
            SendDoneQuest();

        string clicked = state switch
        {
            StepState.Passed => sEventClickFinQuest,
            StepState.Claimable => sEventClickSuccQuest,
            _ => sEventClickUnsuccQuest,
        };
        nodeEvent?.OnEventWithParam(clicked, ScriptUtils.GetParams2(this, node));
    }

    /// <summary>
    /// At most one step is claimable: the first unclaimed one, while the quest is successful. If
    /// that is step 1, step 0 is passed and step 2 is ahead, even if the server's progress already
    /// covers it.
    /// </summary>
    internal StepState StateOf(int order)
    {
        int next = CompletedNodeIndex;
        if (order < next)
            return StepState.Passed;

        return order == next && mQuest?.IsSuccessful == true ? StepState.Claimable : StepState.Ahead;
    }

    public void SendDoneQuest()
    {
        if (mQuest != null)
            UIQuestBtn.Claim(mQuest);
    }

    public void OnQuestChanged(QuestMgr.QuestUpdateEvent ev)
    {
        if (mQuest == null || !bAutoRefreshOnQuestUpdate || !ev.ContainsQuest(mQuest.idx))
            return;

        // Shows the quest that the manager holds now, which replaces the stored one. If it is not
        // found, the display stays as it is.
        if (UserFunc.QuestMgr?.FindByIdx(mQuest.idx) is { } quest)
            ShowQuest(quest);
    }
}
