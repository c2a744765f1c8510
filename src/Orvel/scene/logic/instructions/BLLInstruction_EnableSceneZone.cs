namespace Orvel;

/// <summary>
/// Makes the node of a zone active, such as that of a <see cref="SceneTriggerZone"/> that has switched itself off.
/// </summary>
public sealed class BLLInstruction_EnableSceneZone : BLLInstruction_Implement
{
    public override void DoStart() => SwitchZone(Text(0), true);
}
