/*
 * Loads a stored behaviour tree by name and steps it at the AI's update interval. StartAI builds
 * the graph and requests its "main" input, which starts with the first step. Later events request
 * inputs by name for the next step, while a hit starts its input at once, ending what the tree was
 * doing. The three hurt inputs are looked up once per load, so they must be found anew whenever
 * the graph is replaced.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>An AI that runs a behaviour tree. Hits and events enter the tree by its inputs.</summary>
public sealed partial class PlayerAI_BTree : PlayerAI
{
    public string sBTreeDataName = "";

    [NotForScripts]
    public AIBTreeGraph? mGraph { get; set; }

    /// <summary>Whether a character whose way is blocked may try a walk to one side.</summary>
    public bool bAllowRandomMoveWhenBlocked = true;
    AIBTreeNode_Input? nodeHitBack;
    AIBTreeNode_Input? nodeHitFly;
    AIBTreeNode_Input? nodeHitBati;

    public override void StartAI()
    {
        if (sBTreeDataName == "")
            return;

        _LoadGraph(sBTreeDataName);
        if (mGraph == null)
            return;

        bAIInitOK = true;
        mGraph.TriggerInput("main", bImmediate: false);
    }

    void _LoadGraph(string name)
    {
        if (AIBTreeGraphDataMgr.Instance.GetGraphData(name) is not { } asset)
        {
            LogMgr.LogOnce(LogMgr.LOG_AN, $"There is no behaviour tree \"{name}\": {mPlayer} stays without AI");
            return;
        }
        // A node of the previous tree may have caused this call. Without its root, the previous tree stops.
        mGraph?.Release();
        mGraph = new();
        mGraph.ReadFromGraphData(asset);
        mGraph.Init_RunTime(this);
        // Reading the records creates a new root, so the lookup must follow it. An input the tree
        // lacks stays null, and such hits are ignored.
        nodeHitBack = mGraph.mRootNode!.FindInputNodeByName("HurtBack");
        nodeHitFly = mGraph.mRootNode.FindInputNodeByName("HurtFly");
        nodeHitBati = mGraph.mRootNode.FindInputNodeByName("HurtBati");
    }

    public override void Release()
    {
        // The field is cleared first, so an event raised while the nodes end finds no graph.
        var ended = mGraph;
        mGraph = null;
        ended?.Release();
        base.Release();
    }

    /// <summary>The tree rests while actions are queued.</summary>
    public override void _UpdateOnInterval(float interval)
    {
        // The cooldowns below stand still, too, while this returns early. The local keeps the
        // graph if a node replaces the AI in mid-step.
        if (!MayAct || mGraph is not { } graph || !mActionQueue.IsEmpty())
            return;

        graph.DoUpdate(interval);
        CoolDown(nodeHitBack, interval);
        CoolDown(nodeHitFly, interval);
        CoolDown(nodeHitBati, interval);
    }

    /// <summary>
    /// Counts on below zero, as a hit needs a negative rest: 1 with steps of 0.5 is 0 after two,
    /// still refused, and -0.5 after three.
    /// </summary>
    static void CoolDown(AIBTreeNode_Input? input, float interval)
    {
        if (input != null)
            input.fTriggerCDRemain -= interval;
    }

    public override void CallAIEvent(string sFunc, FunctionParamSet? fps) =>
        mGraph?.TriggerInput(sFunc, bImmediate: false);

    public override void OnBeHit(PlayerHitResult hit_result)
    {
        // A reaction that is still executing is not restarted by further hits.
        if (MayAct && InputFor(hit_result) is { eState: not eAIBTreeNodeState.execute, fTriggerCDRemain: < 0 } input)
            mGraph?.TriggerInput(input.sNodeKey, bImmediate: true);
    }

    AIBTreeNode_Input? InputFor(PlayerHitResult hit)
    {
        if (hit.eBeHitType == (int)eBattlePlayerBeHitType.bati)
            return nodeHitBati;
        if (hit.eBeHitType != (int)eBattlePlayerBeHitType.normalhit)
            return null;

        // For a normal hit, the state it leads to decides: hurtback first, then other passive
        // states; the rest give no reaction.
        int state = PlayerDef.StateParamToState(hit.nDestStateParam);
        return state == (int)ePlayerState.hurtback ? nodeHitBack
            : PlayerDef.IsPassiveState(state) ? nodeHitFly
            : null;
    }
}
