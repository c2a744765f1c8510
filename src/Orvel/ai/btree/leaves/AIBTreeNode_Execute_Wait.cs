/*
 * Counts down in DoUpdate and ends with white_result. DoStart never finishes the node, so even 0
 * seconds lasts until the first update; 0.05 seconds with steps of 0.02 ends in the third.
 */
namespace Orvel;

/// <summary>Lets time pass.</summary>
public sealed class AIBTreeNode_Execute_Wait : AIBTreeNode_Execute
{
    float fWait;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_wait;

    public override string GetDefaultParams() => "sec=0";

    public override string GetDesc() => $"等待|<color=brown>{mFps.GetS("sec")}</color>秒";

    public override void DoStart()
    {
        eState = Running;
        fWait = Number("sec");
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        fWait -= dt;
        if (eState != Running || fWait <= 0)
            eState = eAIBTreeNodeState.white_result;
    }
}
