namespace Orvel;

public partial class BattleUser
{
    public PlayerObj? mCurPlayer { get; set; }

    public PlayerCombo? mPlayerCombo { get; set; }
    public PlayerHitSpecFlagMgr? mHitSpecFlagMgr { get; set; }
    public BattleUserStatistics? mStatistics { get; set; }
    public GameUser? mUserCached { get; set; }
    public void NotifyBornOK() { }
}
