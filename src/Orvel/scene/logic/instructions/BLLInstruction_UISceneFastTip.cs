namespace Orvel;

/// <summary>Shows a line of text that goes by quickly.</summary>
public sealed class BLLInstruction_UISceneFastTip : BLLInstruction_Implement
{
    public override void DoStart() => ShowTip("BattleUtils.ShowSceneFastTip");
}
