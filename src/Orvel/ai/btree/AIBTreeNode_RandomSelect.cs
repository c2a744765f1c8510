namespace Orvel;

/// <summary>Picks one of its children at random; if that fails, another one.</summary>
public sealed class AIBTreeNode_RandomSelect : AIBTreeNode_Composite
{
    /// <summary>
    /// Subtracted from the random number, so that even the highest one stays below the sum of the weights in spite of
    /// rounding.
    /// </summary>
    const float RoundingRoom = 0.0001f;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.random_select;

    public override string GetDefaultParams() => "normalize=1";

    public override string GetDesc() => "单选随机";

    public override void DoStart()
    {
        Begin();
        StartOrFail(_RandChildOrder());
    }

    /// <summary>Picks a child at random, by weight, among those not tried yet; -1 for none.</summary>
    int _RandChildOrder()
    {
        float sum = 0;
        foreach (var child in lstChild)
            if (child.eState == eAIBTreeNodeState.none)
                sum += child.mNodeConf.fWeight;
        if (sum <= 0)
            return -1;

        float drawn = sum * (Rng.Value - RoundingRoom);
        float reached = 0;
        for (int i = 0; i < lstChild.Count; i++)
        {
            if (lstChild[i].eState != eAIBTreeNodeState.none)
                continue;

            reached += lstChild[i].mNodeConf.fWeight;
            if (reached >= drawn)
                return i;
        }
        return -1;
    }

    protected override void OnChildDone(eAIBTreeNodeState result)
    {
        if (result == eAIBTreeNodeState.fail)
            StartOrFail(_RandChildOrder());
        else
            eState = eAIBTreeNodeState.succ;
    }
}
