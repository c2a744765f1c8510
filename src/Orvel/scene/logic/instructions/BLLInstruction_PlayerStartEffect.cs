namespace Orvel;

/// <summary>Shows an effect on a character.</summary>
public sealed class BLLInstruction_PlayerStartEffect : BLLInstruction_ShowEffect
{
    public override void DoStart() => Watch(Target()?.mActEffectMgr?.StartEffect(Text(1), null), Text(2), Flag(3));
}
