/*
 * Counts the kills that fall within a fixed time from the first one, and hands out the ustate when
 * that time is up, not at the kill that reaches the threshold. NotifyKillOther counts, and
 * DoUpdate runs the clock and closes the series.
 */
namespace Orvel;

/// <summary>Counts kills in quick succession; for enough of them the character gets a ustate.</summary>
public sealed class PlayerComboKillCalc
{
    public PlayerObj? mPlayer;

    /// <summary>Seconds since the first kill of the series.</summary>
    public float fLastKillEllaps = 999;
    public int nComboKillCount;
    public int nComboAddUstate = UstateIds.MultiKill;
    public int nComboKillAddUstateCount = 3;
    public float fComboAddUstateDur = 5;

    public void Init(PlayerObj pl)
    {
        mPlayer = pl;
        fLastKillEllaps = 999;
        nComboKillCount = 0;
    }

    public void NotifyKillOther(PlayerObj? plOther, PlayerHitResult? hit_res)
    {
        // A further kill does not restart the clock.
        if (fLastKillEllaps < ClientSettings.fComboKillTimeOut)
            nComboKillCount++;
        else
        {
            fLastKillEllaps = 0;
            nComboKillCount = 1;
        }
    }

    public void DoUpdate(float dt)
    {
        if (nComboKillCount == 0)
            return;

        fLastKillEllaps += dt;
        if (fLastKillEllaps < ClientSettings.fComboKillTimeOut)
            return;

        _AddUstateOnKill(nComboKillCount);
        // With the count at 0 the clock stands at 0, so the next kill raises the count to 1 and
        // starts a full new window.
        fLastKillEllaps = nComboKillCount = 0;
    }

    void _AddUstateOnKill(int count)
    {
        if (count >= nComboKillAddUstateCount)
            mPlayer?.mUstateMgr?.AddUstate(nComboAddUstate, fComboAddUstateDur, count, 1, null, null);
    }
}
