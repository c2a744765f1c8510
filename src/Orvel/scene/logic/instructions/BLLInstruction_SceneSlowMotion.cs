namespace Orvel;

/// <summary>The slow motion at the end of a stage.</summary>
public sealed class BLLInstruction_SceneSlowMotion : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.DoShowEndSceneSlowMotion();
}
