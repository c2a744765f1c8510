namespace Orvel;

/// <summary>Shows a part of the stage.</summary>
public sealed class BLLInstruction_SceneShowObj : BLLInstruction_Implement
{
    public override void DoStart() => SwitchScenery(Text(0), true);
}
