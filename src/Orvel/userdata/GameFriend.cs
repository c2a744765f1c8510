namespace Orvel;

/// <summary>A relation between two players, seen from the logged-in one.</summary>
public sealed class GameFriend
{
    /// <summary>The other player; filled in once he has been looked up.</summary>
    public GameUser? usr;
    public Entity.Event? evt;

    /// <summary>The id of the user who asked for the relation, or changed it last.</summary>
    public long senderid => evt?.Pid ?? 0;
    public int status => evt?.ArgA ?? 0;

    /// <summary>The id of the other player; 0 for a relation between two others.</summary>
    public long otherid
    {
        get
        {
            if (evt == null)
                return 0;

            long self = UserFunc.CurUserID;
            return self == evt.Pid ? evt.Arg64
                : self == evt.Arg64 ? evt.Pid
                : 0;
        }
    }

    public override string ToString() => $"Friend:stat={status},other={otherid},sender={senderid}";
}
