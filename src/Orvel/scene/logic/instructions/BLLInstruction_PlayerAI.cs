/*
 * Starts the AI named in parameter 1 on the target, or stops its AI if the name is empty.
 */
namespace Orvel;

/// <summary>Gives a character another AI, or none.</summary>
public sealed class BLLInstruction_PlayerAI : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (Target() is not { } pl)
            return;

        string name = Text(1);
        // With ChangeDefaultAI=1 the name, even an empty one, also becomes the default AI.
        if (Params(2).GetS("ChangeDefaultAI") == "1")
        {
            pl.sDefaultAIName = name;
            pl.mAISwitcher?.Stop();
        }
        if (name == "")
        {
            pl.StopAI();
            return;
        }
        pl.StartAI(name);
        pl.mLentAI.Hold(null, name);
    }
}
