namespace Orvel;

/// <summary>Does one of its children, by chance; when it fails, another one.</summary>
public sealed class AIBTreeNode_RandomSelect : AIBTreeNode_Composite
{
    /// <summary>Keeps the highest draw below the sum of the weights, however that is rounded.</summary>
    const float RoundingRoom = 0.0001f;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.random_select;

    public override string GetDefaultParams() => "normalize=1";

    public override string GetDesc() => "单选随机";

    public override void DoStart()
    {
        Begin();
        StartOrFail(_RandChildOrder());
    }

    /// <summary>Among those not tried yet, by their weights; -1 for none.</summary>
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
