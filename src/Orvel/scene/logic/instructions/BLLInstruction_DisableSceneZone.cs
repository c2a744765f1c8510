namespace Orvel;

/// <summary>
/// Makes the node of a zone inactive. If the zone had detected its target, triggers that wait for that still fire.
/// </summary>
public sealed class BLLInstruction_DisableSceneZone : BLLInstruction_Implement
{
    public override void DoStart() => SwitchZone(Text(0), false);
}
