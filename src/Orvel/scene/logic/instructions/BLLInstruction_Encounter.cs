namespace Orvel;

/// <summary>Shows an encounter and waits for the choice.</summary>
public sealed class BLLInstruction_Encounter : BLLInstruction_ShowForm
{
    protected override object? Show() => AskBattleView("ShowUIEncounter", ScriptUtils.GetParams2(Int(0), Params(1)));
}
