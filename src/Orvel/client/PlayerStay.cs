namespace Orvel;

/// <summary>
/// Made when something begins for the logged-in player, and over once he has left. What then still went on would reach
/// the next player.
/// </summary>
readonly struct PlayerStay()
{
    readonly int? logouts = Client.Cur?.Logouts;

    public bool IsOver => Client.Cur?.Logouts != logouts;
}
