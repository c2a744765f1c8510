namespace Orvel;

/// <summary>
/// A <see cref="ListWalk{T}"/> of the characters in a roster. Those that are not built or already destroyed are
/// skipped.
/// </summary>
struct RosterWalk(PlayerManager? roster) : IDisposable
{
    ListWalk<Player> players = (roster?.lstPlayers).Walk();

    public PlayerObj Current { get; private set; } = null!;

    public readonly RosterWalk GetEnumerator() => this;

    public bool MoveNext()
    {
        while (players.MoveNext())
        {
            if (!players.Current.mPlayerObj.IsAlive())
                continue;

            Current = players.Current.mPlayerObj;
            return true;
        }
        return false;
    }

    public void Dispose() => players.Dispose();
}
