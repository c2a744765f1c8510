namespace Orvel;

/// <summary>One quest of the player: what the server has counted, and what has been claimed.</summary>
public sealed partial class GameQuest : DataTreeNode
{
    /// <summary>
    /// active: under way. succ: can be claimed. end: nothing is left to claim. waittime: under way, and the quest has a
    /// clock.
    /// </summary>
    public enum eQuestStatus
    {
        none,
        active,
        succ,
        end,
        waittime,
    }

    public Entity.Quest src;
    public QuestBaseRow conf;

    /// <summary>The event that started the quest's clock, if it has one.</summary>
    public GameEvent? evtime;

    public GameQuest(Entity.Quest record, QuestBaseRow row)
    {
        src = record;
        conf = row;
        RefreshTimerEvent();
    }

    /// <summary>Null for a quest that the table doesn't know.</summary>
    public static GameQuest? ParsePB(Entity.Quest record) =>
        QuestConfMgr.Instance.GetQuestDetailConf(record.Idx) is { } row ? new(record, row) : null;

    public void UpdateSrc(Entity.Quest record)
    {
        src = record;
        RefreshTimerEvent();
    }

    public int idx => src.Idx;
    public int Status => (int)Judge();
    public bool IsSuccessful => Judge() == eQuestStatus.succ;
    public bool IsEnded => Judge() == eQuestStatus.end;
    public bool IsEnabled => true;

    public int GetClientProgress() => IsCurrent() ? src.ProgC : 0;

    public int GetServerProgress() => IsCurrent() ? src.ProgS : 0;

    /// <summary>
    /// Whether the progress still counts. If the table names a variable for the quest, the progress is void when that
    /// variable is missing, or newer than the quest's record.
    /// </summary>
    bool IsCurrent()
    {
        if (conf.VariableSys == 0 && conf.VariableUser == 0)
            return true;

        var variable =
            conf.VariableSys != 0
                ? GameContext.mClient?.mSysVarList.FindByIdx(conf.VariableSys)
                : UserSelf.Cur?.mVar.FindByIdx(conf.VariableUser);
        return variable != null && src.Stamp >= variable.src.Stamp;
    }

    eQuestStatus Judge()
    {
        if (GetARewardItemGroup() is not { ArgB: var threshold } || GetClientProgress() >= threshold)
            return eQuestStatus.end;

        int reached = GetServerProgress();
        if (reached >= 1 && reached >= threshold)
            return eQuestStatus.succ;

        return evtime != null ? eQuestStatus.waittime : eQuestStatus.active;
    }

    public void RefreshTimerEvent()
    {
        if (UserSelf.Cur is { } user)
            evtime = user.mUserEventMgr.GetAUserEventByIdx(EVENT_QUEST_TIMER, idx);
    }

    public int TimerEventStart => evtime?.src.Stamp ?? 0;
    public int TimerEventEnd => TimerEventStart != 0 ? TimerEventStart + conf.Time : 0;

    /// <summary>Seconds left on the quest's clock: 0 without a clock, below 0 once it has run out.</summary>
    public int TimeEventRemain => TimerEventEnd != 0 ? TimerEventEnd - GameTime.CurServerTime : 0;

    public object? GetTag(string tag) => new FunctionParamSet(conf.ExtArg).Get(tag);

    public bool CheckTag(string tag) =>
        conf.ExtArg.Contains(tag + ";")
        || conf.ExtArg.Contains(tag + "=")
        || conf.ExtArg.EndsWith(tag, StringComparison.Ordinal);

    public static int SortByID(GameQuest a, GameQuest b) => a.src.Id.CompareTo(b.src.Id);

    public override void _UpdateSelf(DataTreeNode other)
    {
        if (other is GameQuest quest)
            src = quest.src;
    }

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_QUEST;

    public override int GetNodeIdx() => src.Idx;

    public override long GetParentID() => src.Pid;

    public override int GetNodeStatus() => src.Status;

    public override string ToString() =>
        $"{idx}:{conf.Name},st={Status},prog={GetClientProgress()}/{GetServerProgress()},rew={HasReward()}, "
        + $"timeStamp={GameTime.GetDateTimeByTime32(src.Stamp)}, "
        + $"createTime={GameTime.GetDateTimeByTime32(src.Createtime)}, dueFinishRemainSec={TimeEventRemain}";
}
