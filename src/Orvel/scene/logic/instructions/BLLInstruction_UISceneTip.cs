namespace Orvel;

/// <summary>Shows a line of text for some time.</summary>
public sealed class BLLInstruction_UISceneTip : BLLInstruction_Implement
{
    public override void DoStart() => ShowTip("BattleUtils.ShowSceneTip");
}
