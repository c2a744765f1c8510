namespace Orvel;

/// <summary>Offers random gains and waits for the choice.</summary>
public sealed class BLLInstruction_SceneGetRandomBuf : BLLInstruction_ShowForm
{
    protected override object? Show() => Ask("UISelBuf.ShowUI", Text(0));
}
