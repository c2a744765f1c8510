namespace Orvel;

/// <summary>Switches a zone on.</summary>
public sealed class BLLInstruction_EnableSceneZone : BLLInstruction_Implement
{
    public override void DoStart() => SwitchZone(Text(0), true);
}
