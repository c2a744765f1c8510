using static Orvel.ClientDef.VariableType;

namespace Orvel;

/// <summary>Remembers which dialogs the player has seen to their end.</summary>
public sealed class NPCDialogMgr : Singleton<NPCDialogMgr>
{
    public readonly BitwiseRecInGameVar mBWRec = new()
    {
        nStartVarIdx = (int)VARIABLE_CLIENT_NPCDIALOG_REC_START,
        nMaxBitIdx = 9999,
    };

    public bool GetDialogStatus(int nIndex) => mBWRec.CheckByIdx(nIndex);

    public void MarkDialogComplete(int nIndex) => mBWRec.MarkOneByIdx(nIndex);
}
