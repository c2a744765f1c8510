namespace Orvel;

/// <summary>Gives a character another AI, or none.</summary>
public sealed class BLLInstruction_PlayerAI : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (Target() is not { } pl)
            return;

        if (Text(1) == "")
            pl.StopAI();
        else
            pl.StartAI(Text(1));
        if (Params(2).GetS("ChangeDefaultAI") == "1")
            pl.sDefaultAIName = Text(1);
    }
}
