namespace Orvel;

/// <summary>
/// Makes the node of a zone inactive. If the zone's target was inside at the last check, triggers that wait for the
/// target still fire.
/// </summary>
public sealed class BLLInstruction_DisableSceneZone : BLLInstruction_Implement
{
    public override void DoStart() => SwitchZone(Text(0), false);
}
