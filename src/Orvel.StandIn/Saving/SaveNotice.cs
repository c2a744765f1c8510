namespace Orvel.StandIn;

/// <summary>
/// What a player is told about his save: result codes of this server's own, worded by the table "ResCode".
/// </summary>
public enum SaveNotice
{
    None = 0,

    /// <summary>Another copy of the game has the save. Nobody is let in until that one has ended.</summary>
    InUse = 9001,

    /// <summary>The save is there but cannot be opened. Nobody is let in, so that no new one takes its place.</summary>
    Unreadable = 9002,

    /// <summary>The save was damaged or missing, and its copy is used.</summary>
    Restored = 9003,

    /// <summary>The save and its copy were damaged. Both are set aside, and a new one begins.</summary>
    Lost = 9004,

    /// <summary>Play goes on, but what happens is only in memory until the disk takes it.</summary>
    Unwritable = 9005,
    WritableAgain = 9006,
}
