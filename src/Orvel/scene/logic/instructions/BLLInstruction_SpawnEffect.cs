namespace Orvel;

/// <summary>Shows an effect somewhere in the stage.</summary>
public sealed class BLLInstruction_SpawnEffect : BLLInstruction_ShowEffect
{
    public override void DoStart() =>
        Watch(Battle?.SpawnPubEffect(Text(0), Place(1), Float(2))?.Get<EfObj>(), Text(3), Flag(4));
}
