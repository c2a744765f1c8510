namespace Orvel;

/// <summary>For these frames the character has super armour.</summary>
public sealed class PlayerActBati
{
    public float fStartFrame;
    public float fEndFrame;
    public float fLevel = 1;
}
