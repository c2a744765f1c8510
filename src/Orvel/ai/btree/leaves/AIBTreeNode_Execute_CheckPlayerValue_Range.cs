/*
 * Reads the range at setup and tests the character's current value against it each time.
 */
namespace Orvel;

/// <summary>Whether one of the character's values lies in a range, ends included, or outside of it.</summary>
public sealed class AIBTreeNode_Execute_CheckPlayerValue_Range : AIBTreeNode_Condition
{
    string sValueType = "";
    bool bExlude;
    float fValueR1;
    float fValueR2;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.condition_checkplayervalue_range;

    public override string GetDefaultParams() => "value=hp;exclude=0;range1=0;range2=100";

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        sValueType = mFps.GetS("value");
        bExlude = Flag("exclude");
        fValueR1 = Number("range1");
        fValueR2 = Number("range2");
    }

    protected override bool Holds(PlayerObj player)
    {
        float value = player.GetStringValue(sValueType, out bool known);
        // With 0 and 100, a value of 100 is inside. If range1 is above range2, nothing is inside.
        bool inside = fValueR1 <= value && value <= fValueR2;
        // An unknown value name fails even with exclude set; otherwise exclude=1 turns the answer
        // round, so 100 fails and 101 holds.
        return known && (bExlude ? !inside : inside);
    }
}
