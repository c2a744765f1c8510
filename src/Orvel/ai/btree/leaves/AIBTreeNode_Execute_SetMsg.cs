/*
 * Finishes within DoStart, with white_result instead of Succeeded or Failed, even when there is no
 * AI to take the text.
 */
namespace Orvel;

/// <summary>Notes a text in <see cref="PlayerAI.mAIOutput"/>, for debugging.</summary>
public sealed class AIBTreeNode_Execute_SetMsg : AIBTreeNode_Execute
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_setmsg;

    public override string GetDefaultParams() => "msg=xx";

    public override void DoStart()
    {
        AI?.SetMsg(mFps.GetS("msg"));
        eState = eAIBTreeNodeState.white_result;
    }
}
