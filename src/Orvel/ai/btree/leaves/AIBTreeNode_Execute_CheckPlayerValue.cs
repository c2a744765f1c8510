namespace Orvel;

/// <summary>Compares one of the character's values.</summary>
public sealed class AIBTreeNode_Execute_CheckPlayerValue : AIBTreeNode_Condition
{
    string sValueType = "";
    eAIBTreeValueOP eOP;
    float fValueR;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.condition_checkplayervalue;

    public override string GetDefaultParams() => "value=hpr;op=equal;compare=100";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        (sValueType, eOP, fValueR) = (
            mFps.GetS("value"),
            AIBTreeNodeUtils.String2ValueOP(mFps.GetS("op")),
            F("compare")
        );
    }

    protected override bool Holds(PlayerObj player) =>
        player.GetStringValue(sValueType, out bool known) is var value
        && known
        && AIBTreeNodeUtils.ValueOPDoCompare(value, eOP, fValueR);
}
