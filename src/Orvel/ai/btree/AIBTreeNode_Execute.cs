using System.Text;

namespace Orvel;

/// <summary>A leaf: it acts on the character of the AI, or tests it.</summary>
public abstract class AIBTreeNode_Execute : AIBTreeNode
{
    protected const eAIBTreeNodeState Running = eAIBTreeNodeState.execute;
    protected const eAIBTreeNodeState Succeeded = eAIBTreeNodeState.succ;
    protected const eAIBTreeNodeState Failed = eAIBTreeNodeState.fail;

    public virtual bool IsCondition => false;

    protected PlayerAI? AI => mOwner?.mOwner;
    protected PlayerObj? Player => AI?.mPlayer is { } player && player.IsAlive() ? player : null;

    FunctionParamSet Defaults => field ??= new(GetDefaultParams());

    protected static PlayerObj? TargetOf(PlayerObj player) => player.mTargetMgr?.GetTarget();

    /// <summary>A parameter as a number; if it is not a number, the kind's default.</summary>
    protected float Number(string name) => mFps.SafeF(name, Defaults.SafeF(name, 0));

    /// <inheritdoc cref="Number"/>
    protected int Integer(string name) => mFps.SafeI(name, Defaults.SafeI(name, 0));

    protected bool Flag(string name) => mFps.GetS(name) == "1";

    public override void ParseSerializedData(AIBTTreeNodeSerialized record)
    {
        base.ParseSerializedData(record);
        InitCheckDefaultParams();
    }

    /// <summary>The name of the kind, then the parameters.</summary>
    public override string GetDesc()
    {
        string path = NodeType2String(NodeType);
        var text = new StringBuilder(path[(path.LastIndexOf('/') + 1)..]);
        foreach (var param in mFps.lstParam)
            text.Append($"|{param.name}=<color=brown>{param}</color>");
        return text.ToString();
    }
}
