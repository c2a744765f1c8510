/*
 * Reads its parameters once in Init_RunTime and reuses them at each DoStart, so Init_RunTime must
 * run first. The node finishes at once and does not wait for the countdown; it fails only without
 * a player.
 */
namespace Orvel;

/// <summary>Starts one of the character's countdowns.</summary>
public sealed class AIBTreeNode_Execute_SetTimer : AIBTreeNode_Execute
{
    int nTimerIdx;
    float fTime;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_set_timer;

    public override string GetDefaultParams() => "idx=201;time=2";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        nTimerIdx = Integer("idx");
        fTime = Number("time");
    }

    public override void DoStart()
    {
        Player?.SetCountDown(nTimerIdx, fTime);
        eState = Player == null ? Failed : Succeeded;
    }
}
