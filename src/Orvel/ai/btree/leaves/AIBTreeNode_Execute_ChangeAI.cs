/*
 * Reads the AI's name when the tree is set up and hands it to the character at the start.
 */
namespace Orvel;

/// <summary>Gives the character another AI, which ends this tree.</summary>
public sealed class AIBTreeNode_Execute_ChangeAI : AIBTreeNode_Execute
{
    string sAIName = "";

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_change_ai;

    public override string GetDefaultParams() => "ai=BT/000";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        sAIName = mFps.GetS("ai");
    }

    public override void DoStart()
    {
        // The result is set before StartAI, since that call ends the tree this node belongs to.
        eState = Player == null ? Failed : Succeeded;
        Player?.StartAI(sAIName);
    }
}
