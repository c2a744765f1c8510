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

    /// <summary>
    /// Neither the save nor its copy could be read. What was damaged is set aside, and a new save begins.
    /// </summary>
    Lost = 9004,

    /// <summary>The save cannot be written for now. Play goes on, and what happens is only in memory.</summary>
    Unwritable = 9005,
    WritableAgain = 9006,
}
