using Vorn.Lua;

namespace Orvel;

/// <summary>One quest of the player: what the server has counted, and what has been claimed.</summary>
[Script]
public partial class GameQuest(Entity.Quest src, QuestBaseRow conf) : DataTreeNode
{
    public enum eQuestStatus { none, active, succ, end, waittime }

    public Entity.Quest src = src;
    public QuestBaseRow conf = conf;

    public int idx => src.Idx;
    public int Status => (int)Judge();
    public bool IsSuccessful => Judge() == eQuestStatus.succ;
    public bool IsEnded => Judge() == eQuestStatus.end;

    public int GetClientProgress() => IsCurrent() ? src.ProgC : 0;
    public int GetServerProgress() => IsCurrent() ? src.ProgS : 0;

    /// <summary>Progress counts as long as the variable that the quest follows is not newer.</summary>
    bool IsCurrent()
    {
        if (conf.VariableSys == 0 && conf.VariableUser == 0) return true;
        var variable = conf.VariableSys != 0
            ? GameContext.mClient?.mSysVarList.FindByIdx(conf.VariableSys)
            : UserSelf.Cur?.mVar.FindByIdx(conf.VariableUser);
        return variable != null && src.Stamp >= variable.src.Stamp;
    }

    eQuestStatus Judge()
    {
        var step = GetARewardItemGroup();
        if (step == null || GetClientProgress() >= step.ArgB) return eQuestStatus.end;
        var reached = GetServerProgress();
        return reached >= 1 && reached >= step.ArgB ? eQuestStatus.succ : eQuestStatus.active;
    }

    /// <summary>The rows of the step that is claimed next, else of the last one.</summary>
    public List<ItemGroupRow>? GetRewardItemGroup()
    {
        var claimed = GetClientProgress();
        var next = ItemGroupConf.Instance.GetNextConfGroupForQuest(EVENT_QUEST_PROG_C_SET, idx, claimed);
        return next is { Count: > 0 } ? next : ItemGroupConf.Instance.GetConfGroupForRankReward(EVENT_QUEST_PROG_C_SET, idx, claimed);
    }

    public ItemGroupRow? GetARewardItemGroup() => GetRewardItemGroup()?.FirstOrDefault();

    public override long GetNodeID() => src.Id;
    public override int GetNodeType() => OBJECT_QUEST;
    public override int GetNodeIdx() => src.Idx;
    public override long GetParentID() => src.Pid;
    public override int GetNodeStatus() => src.Status;
}
