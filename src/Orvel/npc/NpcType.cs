namespace Orvel;

/// <summary>
/// The types of NPCs, as in the column "title" of "RoleNPC". A character keeps its type as a named variable.
/// </summary>
public static class NpcType
{
    /// <summary>The name of the variable that keeps the type.</summary>
    public const string Variable = "NPCType";

    public const string Lobby = "1";
    public const string Boss = "4";

    public static bool IsBoss(PlayerObj character) => character.mFps.GetS(Variable) == Boss;
}
