namespace Orvel;

/// <summary>What an NPC is, by the column "title" of its row. The character keeps it as a named variable.</summary>
public static class NpcType
{
    /// <summary>The name of that variable.</summary>
    public const string Variable = "NPCType";

    public const string Lobby = "1";
    public const string Boss = "4";

    public static bool IsBoss(PlayerObj character) => character.mFps.GetS(Variable) == Boss;
}
