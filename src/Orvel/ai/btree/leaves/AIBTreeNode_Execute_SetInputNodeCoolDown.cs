namespace Orvel;

/// <summary>Keeps an input that answers hits from being entered again too soon.</summary>
public sealed class AIBTreeNode_Execute_SetInputNodeCoolDown : AIBTreeNode_Execute
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_inputnode_cooldown;

    public override string GetDefaultParams() => "input=?;cd=1";

    public override void DoStart()
    {
        if (mOwner?.mRootNode?.FindInputNodeByName(mFps.GetS("input")) is { } input)
            input.fTriggerCDRemain = Number("cd");
        eState = Succeeded;
    }
}
