namespace Orvel;

/// <summary>A sound of the character.</summary>
public sealed class PlayerActAudio
{
    public float fFrame;
    public string ev = "";
    public float vol = 1;
    public string tag = "";
    public int tagreset;
}
