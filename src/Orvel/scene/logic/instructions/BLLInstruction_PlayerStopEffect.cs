namespace Orvel;

/// <summary>Ends all effects on a character that have a certain name.</summary>
public sealed class BLLInstruction_PlayerStopEffect : BLLInstruction_Implement
{
    public override void DoStart() => Target()?.mActEffectMgr?.StopEffectByName(Text(1));
}
