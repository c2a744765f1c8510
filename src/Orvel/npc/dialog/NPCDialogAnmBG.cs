namespace Orvel;

/// <summary>Marks the template of a moving background, and names the animator that plays its states.</summary>
public sealed class NPCDialogAnmBG : Component
{
    public Animator? ant;
}
