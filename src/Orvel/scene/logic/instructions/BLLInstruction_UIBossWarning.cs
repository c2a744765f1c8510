namespace Orvel;

/// <summary>Announces a boss and waits until the screen is gone.</summary>
public sealed class BLLInstruction_UIBossWarning : BLLInstruction_ShowForm
{
    protected override object? Show()
    {
        var fps = new FunctionParamSet();
        fps.Set("idx", Int(0));
        return AskBattleView("ShowBossBorn", ScriptUtils.GetParams1(fps));
    }
}
