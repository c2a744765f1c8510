namespace Orvel;

/// <summary>Opens a story dialog and waits for its end.</summary>
public sealed class BLLInstruction_UINPCDlg : BLLInstruction_Implement
{
    const string sFps = "Pause=1;SkipAnimationOnShow=0";

    public override void DoStart()
    {
        var fps = new FunctionParamSet(sFps);
        fps.MergeFrom(Params(2));
        Battle?.mUIBattle?.InvokeUINPCDlg(Int(0), fps);
    }

    public override bool DoUpdate(float fDeltaTime) => Battle?.mUIBattle?.IsNPCDialogActive() != true;
}
