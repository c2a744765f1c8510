namespace Orvel;

/// <summary>Succeeds if the character has a target. If it has none, looks for one first.</summary>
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
