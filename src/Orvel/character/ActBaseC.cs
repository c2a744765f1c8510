namespace Orvel;

/// <summary>One class of heroes.</summary>
public sealed class ActBaseC
{
    public int cls;

    /// <summary>The sound is that of being hit.</summary>
    public string name = "";
    public string behitaudio = "";
    public float fAutoAttackRadius;
    public float fMoveSpeed;
    public float fMoveFastSpeed;
}
