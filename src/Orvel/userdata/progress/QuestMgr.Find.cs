namespace Orvel;

public sealed partial class QuestMgr
{
    const int MainStory = 1;

    public GameQuest? FindByIdx(int idx)
    {
        for (int i = 0; i < lstQuest.Count; i++)
            if (lstQuest[i].idx == idx)
                return lstQuest[i];
        return null;
    }

    public List<GameQuest> GetAllQuests() => lstQuest.FindAll(static quest => quest.IsEnabled);

    /// <summary>A type or status below 1 stands for any; with nHasReward 1 only quests that give something.</summary>
    public List<GameQuest> GetQuestByTypeStatus(int nType, int nStatus, int nHasReward) =>
        lstQuest.FindAll(quest =>
            quest.IsEnabled
            && IsOf(quest, nType)
            && (nStatus < 1 || quest.Status == nStatus)
            && (nHasReward != 1 || quest.HasReward())
        );

    /// <summary>The first quest with this type and status; 0 stands for any, a negative value for none.</summary>
    public GameQuest? GetAQuestByTypeStatus(int nType, int nStatus)
    {
        if (nType == 0 && nStatus == 0)
            return lstQuest.FirstOrDefault();

        return lstQuest.Find(quest =>
            quest.IsEnabled && (nType == 0 || quest.conf.Type == nType) && (nStatus == 0 || quest.Status == nStatus)
        );
    }

    public List<GameQuest> GetQuestByTypeAndExtParamMatching(int nType, string sExtMatch) =>
        lstQuest.FindAll(quest => quest.conf.ExtArg != "" && HasTag(quest, nType, sExtMatch));

    public GameQuest? GetAQuestByTypeAndExtParamMatching(int nType, string sExtMatch) =>
        lstQuest.Find(quest => HasTag(quest, nType, sExtMatch));

    /// <summary>Of the main story's quests with a reward, the one with the lowest number.</summary>
    public GameQuest? GetTopmostQuest() =>
        GetQuestByTypeStatus(MainStory, nStatus: 0, nHasReward: 1).MinBy(static quest => quest.idx);

    public void SortQuestByIdx(List<GameQuest> list) => list.Sort(static (a, b) => a.idx.CompareTo(b.idx));

    static bool IsOf(GameQuest quest, int nType) => nType < 1 || quest.conf.Type == nType;

    static bool HasTag(GameQuest quest, int nType, string tag) =>
        quest.IsEnabled && IsOf(quest, nType) && quest.CheckTag(tag);
}
