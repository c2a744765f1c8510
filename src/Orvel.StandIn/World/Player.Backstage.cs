namespace Orvel.StandIn;

sealed partial class Player
{
    /// <inheritdoc cref="StandInServer.Grant"/>
    public void Grant(int kind, int count)
    {
        if (count > 0)
            Give(kind, count, 0);
        else
            TakeUpTo(kind, -count, 0);
    }
}
