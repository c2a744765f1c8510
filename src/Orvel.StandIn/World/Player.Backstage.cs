namespace Orvel.StandIn;

sealed partial class Player
{
    /// <summary>Gives the player items, or takes them when the count is below 0.</summary>
    public void Grant(int kind, int count)
    {
        if (count > 0)
            Give(kind, count, 0);
        else
            TakeUpTo(kind, -count, 0);
    }
}
