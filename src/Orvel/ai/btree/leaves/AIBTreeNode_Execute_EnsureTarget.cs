namespace Orvel;

/// <summary>Succeeds with a target, and looks for one when there is none.</summary>
public sealed class AIBTreeNode_Execute_EnsureTarget : AIBTreeNode_Execute
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_ensuretarget;

    public override string GetDefaultParams() => "radius=3;mode=-";

    public override void DoStart()
    {
        eState = Failed;
        if (Player is not { mTargetMgr: { } targets } player)
            return;

        PlayerObj? target =
            targets.GetTarget() ?? targets.ScanTarget(player.GetPos(), Number("radius"), mFps.GetS("mode"), null);
        if (target != null)
            eState = Succeeded;
    }
}
