/*
 * Compares whether the ustate exists with the answer wanted by the exist parameter.
 */
namespace Orvel;

/// <summary>Whether the character has a ustate, or does not.</summary>
public sealed class AIBTreeNode_Execute_CheckUstate : AIBTreeNode_Condition
{
    int nIdx;
    bool bCheckExist;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.condition_checkustate;

    public override string GetDefaultParams() => "idx=1001;exist=1";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        nIdx = Integer("idx");
        bCheckExist = Flag("exist");
    }

    /// <summary>
    /// Without a ustate manager the left side is null, which equals neither true nor false, so the
    /// condition fails even with exist=0.
    /// </summary>
    protected override bool Holds(PlayerObj player) => player.mUstateMgr?.UstateExist(nIdx) == bCheckExist;
}
