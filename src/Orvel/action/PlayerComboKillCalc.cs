namespace Orvel;

/// <summary>Counts the kills of one moment; enough of them are rewarded with a unit state.</summary>
public sealed partial class PlayerComboKillCalc
{
    public PlayerObj? mPlayer;
    /// <summary>Seconds since the first kill of the series.</summary>
    public float fLastKillEllaps = 999;
    public int nComboKillCount;
    public int nComboAddUstate = 1020, nComboKillAddUstateCount = 3;
    public float fComboAddUstateDur = 5;

    public void Init(PlayerObj pl) => (mPlayer, fLastKillEllaps, nComboKillCount) = (pl, 999, 0);
    public void NotifyKillOther(PlayerObj? plOther, PlayerHitResult? hit_res) { }
    public void DoUpdate(float dt) { }
}
