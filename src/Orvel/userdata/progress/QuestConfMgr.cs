/*
 * Looks up quest rows in mQuestBaseConf, which starts as null; data_complete turns true once it is
 * set.
 */
namespace Orvel;

/// <summary>The table of quests.</summary>
public sealed partial class QuestConfMgr
{
    static QuestConfMgr? _inst;

    static QuestConfMgr() => StaticState.Register(() => _inst = null);

    public static QuestConfMgr Instance => _inst ??= new();

    public Config.QuestBase? mQuestBaseConf;

    public bool data_complete => mQuestBaseConf != null;

    public QuestBaseRow? GetQuestDetailConf(int index) =>
        ProtoUtils.RepeatedFind(mQuestBaseConf?.Item, row => row.Idx == index);

    /// <summary>
    /// Null means that the table itself is missing, which callers can tell from a type without
    /// quests.
    /// </summary>
    public List<QuestBaseRow>? GetQuestList(int nQuestType) =>
        mQuestBaseConf == null ? null : ProtoUtils.RepeatedFindAll(mQuestBaseConf.Item, row => row.Type == nQuestType);
}
