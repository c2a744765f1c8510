namespace Orvel;

/// <summary>Switches a zone off.</summary>
public sealed class BLLInstruction_DisableSceneZone : BLLInstruction_Implement
{
    public override void DoStart() => SwitchZone(Text(0), false);
}
