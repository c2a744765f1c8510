namespace Orvel;

/// <summary>Offers the fixed gains of a stage and waits for the choice.</summary>
public sealed class BLLInstruction_SceneFixed3Bufs : BLLInstruction_ShowForm
{
    protected override object? Show()
    {
        var fps = Params(2);
        if (Text(0) != "")
            fps.Set("notpassed", Text(0));
        if (Text(1) != "")
            fps.Set("passed", Text(1));
        return Ask("UISelAllBuf.ShowUI", fps);
    }
}
