namespace Orvel;

/// <summary>Hides a part of the stage.</summary>
public sealed class BLLInstruction_SceneHideObj : BLLInstruction_Implement
{
    public override void DoStart() => SwitchScenery(Text(0), false);
}
