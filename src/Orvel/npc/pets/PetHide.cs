namespace Orvel;

/// <summary>Hides the pet between two frames.</summary>
public sealed class PetHide
{
    public float fStartFrame;
    public float fEndFrame;
}
