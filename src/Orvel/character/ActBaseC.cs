namespace Orvel;

/// <summary>One class of heroes.</summary>
public sealed class ActBaseC
{
    public int cls;
    /// <summary>The sound is that of being hit.</summary>
    public string name = "", behitaudio = "";
    public float fAutoAttackRadius, fMoveSpeed, fMoveFastSpeed;
}
