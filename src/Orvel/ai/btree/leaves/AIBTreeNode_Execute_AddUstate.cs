/*
 * Reads the ustate's settings once when the tree is set up, then applies them and ends at each
 * start.
 */
namespace Orvel;

/// <summary>Puts a ustate on the character.</summary>
public sealed class AIBTreeNode_Execute_AddUstate : AIBTreeNode_Execute
{
    int nIdx;
    int nOverlap;
    float fDur;
    float fStr;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_add_ustate;

    public override string GetDefaultParams() => "idx=1001;dur=2;str=1;overlap=1";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        nIdx = Integer("idx");
        fDur = Number("dur");
        fStr = Number("str");
        nOverlap = Integer("overlap");
    }

    public override void DoStart()
    {
        // Read once, because the property checks again on each use whether the character is alive.
        var player = Player;
        player?.mUstateMgr?.AddUstate(nIdx, fDur, fStr, nOverlap, player, null);
        // Success means that there is a character; the outcome of AddUstate is not looked at.
        eState = player == null ? Failed : Succeeded;
    }
}
