namespace Orvel;

/// <summary>Ends the effects of a name on a character.</summary>
public sealed class BLLInstruction_PlayerStopEffect : BLLInstruction_Implement
{
    public override void DoStart() => Target()?.mActEffectMgr?.StopEffectByName(Text(1));
}
