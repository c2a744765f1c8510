namespace Orvel;

/// <summary>How far the login has come.</summary>
public enum ePlatformLoginStatus
{
    /// <summary>There is no platform yet, or it could not start.</summary>
    none,

    /// <summary>The platform is ready, and nobody is logged in.</summary>
    idle,

    /// <summary>The platform has been asked who the player is.</summary>
    loginSDK,

    /// <summary>The gate has been asked to check the account. A refusal leaves the status here.</summary>
    loginAuth,

    /// <summary>The gate has given the token for the game server.</summary>
    Succ,
}
