namespace Orvel;

/// <summary>The registry of the client's long-lived objects.</summary>
public static partial class GameContext
{
    /// <summary>The one running game mode, if any.</summary>
    public static GameMode? mCurGameMode;

    static GameContext() => StaticState.Register(() => mCurGameMode = null);
}
