namespace Orvel;

/// <summary>Marks the template of a moving background, and names what plays its states.</summary>
public sealed class NPCDialogAnmBG : Component
{
    public Animator? ant;
}
