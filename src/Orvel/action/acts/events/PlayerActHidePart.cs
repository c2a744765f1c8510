namespace Orvel;

/// <summary>For these frames a part of the model is not seen.</summary>
public sealed class PlayerActHidePart
{
    public float fStartFrame;
    public float fEndFrame;
    public string sPart = "";
}
