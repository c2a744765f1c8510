namespace Orvel;

/// <summary>The base of login, lobby and fights: it owns its scene, its characters and its random stream.</summary>
public partial class GameMode
{
    /// <summary>Everything that must come out the same when the fight is repeated draws from here.</summary>
    public RandomCached mRandCache = new();
}
