namespace Orvel;

/// <summary>
/// Make one when you begin something for the logged-in player. Once he has left, <see cref="IsOver"/> is true: stop
/// then, or what you do would reach the next player.
/// </summary>
readonly struct PlayerStay()
{
    readonly int? logouts = Client.Cur?.Logouts;

    public bool IsOver => Client.Cur?.Logouts != logouts;
}
