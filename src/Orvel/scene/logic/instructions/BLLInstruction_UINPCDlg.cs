namespace Orvel;

/// <summary>
/// Opens a story dialog and waits for its end. If another dialog is playing, this one follows it. After a defeat no
/// dialog opens, and the instruction does not end, so that the stage's logic does not go on.
/// </summary>
public sealed class BLLInstruction_UINPCDlg : BLLInstruction_Implement
{
    const string sFps = "Pause=1;SkipAnimationOnShow=0";

    bool hasBegun;

    /// <summary>The holder of the battle while this instruction's own dialog plays.</summary>
    Battle.Story? holder;

    public override void DoStart() => hasBegun = false;

    public override bool DoUpdate(float fDeltaTime)
    {
        if (Battle is not { mUIBattle: { } screen } battle)
            return true;
        if (hasBegun)
            return !screen.IsNPCDialogActive() || screen.DialogHolder != holder; // another one may have followed
        if (screen.IsNPCDialogActive())
            return false;
        if (battle is { HasEnded: true, bTriggerLevelPassOK: false })
            return false;

        hasBegun = true;
        var fps = new FunctionParamSet(sFps);
        fps.MergeFrom(Params(2));
        screen.InvokeUINPCDlg(Int(0), fps);
        holder = screen.DialogHolder;
        return !screen.IsNPCDialogActive();
    }
}
