namespace Orvel;

/// <summary>Which quests the player has been told about.</summary>
public sealed class QuestNotify : Singleton<QuestNotify>
{
    readonly BitwiseRecInGameVar mBWRec = new()
    {
        nStartVarIdx = (int)ClientDef.VariableType.VARIABLE_CLIENT_QUEST_NOTIFY_BEGIN,
    };

    public bool CheckQuestByIdx(int idx) => mBWRec.CheckByIdx(idx);

    public void MarkQuestDoneByIdx(int idx) => mBWRec.MarkOneByIdx(idx);
}
