/*
 * Reads the value's name, the operator and the number to compare with at setup, and looks up the
 * character's current value at each test.
 */
namespace Orvel;

/// <summary>Compares one of the character's values.</summary>
public sealed class AIBTreeNode_Execute_CheckPlayerValue : AIBTreeNode_Condition
{
    /// <summary>
    /// Not one of the texts in AIBTreeNodeUtils: its index is -1, which String2ValueOP raises to 0,
    /// equals. The check in Init_RunTime therefore exempts it from the log message.
    /// </summary>
    const string DefaultOP = "equal";

    string sValueType = "";
    eAIBTreeValueOP eOP;
    float fValueR;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.condition_checkplayervalue;

    public override string GetDefaultParams() => $"value=hpr;op={DefaultOP};compare=100";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        sValueType = mFps.GetS("value");
        string op = mFps.GetS("op");
        if (op != DefaultOP && !AIBTreeNodeUtils.IsValueOP(op))
            LogMgr.LogOnce(
                LogMgr.LOG_AN,
                $"Behaviour tree {graph.sName}: node {nAutoID} has the unknown op \"{op}\" and compares for equality"
            );
        eOP = AIBTreeNodeUtils.String2ValueOP(op);
        fValueR = Number("compare");
    }

    protected override bool Holds(PlayerObj player)
    {
        float value = player.GetStringValue(sValueType, out bool known);
        // An unknown value name fails the condition whatever the operator.
        return known && AIBTreeNodeUtils.ValueOPDoCompare(value, eOP, fValueR);
    }
}
