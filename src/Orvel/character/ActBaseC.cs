using Vorn.Lua;

namespace Orvel;

/// <summary>One class of heroes.</summary>
[Script]
public sealed class ActBaseC
{
    public int cls;
    /// <summary>The sound is that of being hit.</summary>
    public string name = "", behitaudio = "";
    public float fAutoAttackRadius, fMoveSpeed, fMoveFastSpeed;
}
