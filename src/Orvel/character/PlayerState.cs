namespace Orvel;

public partial class PlayerState
{
    public PlayerStateMgr? mOwner;
    public PlayerObj? mPlayer;
    public PlayerActTimeLine? mTimeLine;
}
