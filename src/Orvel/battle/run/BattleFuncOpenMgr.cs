namespace Orvel;

/// <summary>Which steps of the battle's guide the player has done.</summary>
public sealed class BattleFuncOpenMgr : Singleton<BattleFuncOpenMgr>
{
    public readonly BitwiseRecInGameVar mBWRec = new()
    {
        nStartVarIdx = (int)ClientDef.VariableType.VARIABLE_CLIENT_BATTLE_GUIDE_BEGIN,
        nMaxBitIdx = 100,
    };

    public bool CheckGuideByIdx(int guide_idx) => mBWRec.CheckByIdx(guide_idx);

    public void MarkGuideDoneByIdx(int guide_idx) => mBWRec.MarkOneByIdx(guide_idx);
}
