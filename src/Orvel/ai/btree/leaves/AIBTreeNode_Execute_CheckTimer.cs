/*
 * Reads the countdown's index and the wanted answer at setup, then asks the character at each
 * test.
 */
namespace Orvel;

/// <summary>Whether one of the character's countdowns is over, or still runs.</summary>
public sealed class AIBTreeNode_Execute_CheckTimer : AIBTreeNode_Condition
{
    int nTimerIdx;
    bool bCheckIsZero;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.condition_checktimer;

    public override string GetDefaultParams() => "idx=201;isok=1";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        nTimerIdx = Integer("idx");
        bCheckIsZero = Flag("isok");
    }

    protected override bool Holds(PlayerObj player)
    {
        // A countdown at exactly 0 is over, so it holds with isok=1 and fails with any other text.
        bool running = player.GetCountDown(nTimerIdx) > 0;
        return bCheckIsZero ? !running : running;
    }
}
