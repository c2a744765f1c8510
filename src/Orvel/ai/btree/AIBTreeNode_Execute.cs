using System.Text;

namespace Orvel;

/// <summary>A leaf: it acts on the character of the AI, or asks something of it.</summary>
public abstract class AIBTreeNode_Execute : AIBTreeNode
{
    protected const eAIBTreeNodeState Running = eAIBTreeNodeState.execute;
    protected const eAIBTreeNodeState Succeeded = eAIBTreeNodeState.succ;
    protected const eAIBTreeNodeState Failed = eAIBTreeNodeState.fail;

    public virtual bool IsCondition => false;

    protected PlayerAI? AI => mOwner?.mOwner;
    protected PlayerObj? Player => AI?.mPlayer is { } player && player.IsAlive() ? player : null;

    protected static PlayerObj? TargetOf(PlayerObj player) => player.mTargetMgr?.GetTarget();

    protected float F(string name) => mFps.SafeF(name, 0);

    protected int I(string name) => mFps.SafeI(name, 0);

    protected bool Flag(string name) => mFps.GetS(name) == "1";

    public override void ParseSerializedData(AIBTTreeNodeSerialized record)
    {
        base.ParseSerializedData(record);
        InitCheckDefaultParams();
    }

    /// <summary>The kind, then its values.</summary>
    public override string GetDesc()
    {
        string path = NodeType2String(NodeType);
        var text = new StringBuilder(path, path.LastIndexOf('/') + 1, path.Length - path.LastIndexOf('/') - 1, 64);
        foreach (var param in mFps.lstParam)
            text.Append('|').Append(param.name).Append("=<color=brown>").Append(param.ToString()).Append("</color>");
        return text.ToString();
    }
}
