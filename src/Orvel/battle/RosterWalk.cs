namespace Orvel;

/// <summary>
/// The characters of a roster that exist, in its order, for a foreach that allocates nothing. It goes by index, so the
/// loop's body may add and remove players.
/// </summary>
struct RosterWalk(PlayerManager? roster)
{
    int next;

    public PlayerObj Current { get; private set; } = null!;

    public readonly RosterWalk GetEnumerator() => this;

    public bool MoveNext()
    {
        while (next < roster?.Count)
        {
            var character = roster.At(next++).mPlayerObj;
            if (!character.IsAlive())
                continue;

            Current = character;
            return true;
        }
        return false;
    }
}
