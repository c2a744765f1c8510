namespace Orvel;

/// <summary>One class of heroes: a row of the table "ActBase".</summary>
public sealed class ActBaseC
{
    public int cls;

    public string name = "";

    /// <summary>The sound event of being hit.</summary>
    public string behitaudio = "";

    /// <summary>The auto-attack radius in metres: the AI of a hero attacks enemies that are nearer.</summary>
    public float fAutoAttackRadius;

    /// <summary>Walking speed in metres a second.</summary>
    public float fMoveSpeed;

    /// <summary>Running speed in metres a second.</summary>
    public float fMoveFastSpeed;
}
