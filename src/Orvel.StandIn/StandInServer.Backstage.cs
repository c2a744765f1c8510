namespace Orvel.StandIn;

// What the tour and tests may do in the server's own process; clients cannot reach any of it.
public sealed partial class StandInServer
{
    int unanswered;

    /// <summary>
    /// Rises when the server has handled received bytes and has no answer to them, as for a heartbeat. Also rises when
    /// it closes a link.
    /// </summary>
    public int Unanswered => Volatile.Read(ref unanswered);

    internal void CountUnanswered() => Interlocked.Increment(ref unanswered);

    /// <summary>
    /// The tables that the server uses. After a change, clients get the new ones at their next login.
    /// </summary>
    public Tables Tables => Options.Tables;

    /// <summary>A copy of a player's record as it is now.</summary>
    public Entity.User RecordOf(long user)
    {
        lock (gate)
            return PlayerOf(user).Record.Clone();
    }

    /// <summary>Gives a player items, or takes them when the count is below 0, and tells his client.</summary>
    public void Grant(long user, int kind, int count)
    {
        lock (gate)
        {
            PlayerOf(user).Grant(kind, count);
            SendAllChanges();
        }
    }

    /// <summary>The latest feedback and reports of players, as JSON texts.</summary>
    public string[] Feedback()
    {
        lock (gate)
            return [.. world.Feedback];
    }

    Player PlayerOf(long user) => world.Find(user) ?? throw new ArgumentException($"no player {user}", nameof(user));
}
