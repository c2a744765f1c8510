namespace Orvel;

/// <summary>
/// Taken when something begins for the player who is logged in. Once he has left it is over: whatever still went on
/// would reach the next player.
/// </summary>
readonly struct PlayerStay()
{
    readonly int? logouts = Client.Cur?.Logouts;

    public bool IsOver => Client.Cur?.Logouts != logouts;
}
