namespace Orvel;

/// <summary>
/// Stops endless projectile data: clusters that start each other in a circle, and projectiles that make more and more
/// projectiles. Each <see cref="ShootMgr"/> has one budget.
/// </summary>
sealed class ShootBudget
{
    const int MaxNesting = 16;

    /// <summary>The most projectiles that other projectiles may make from one step to the next.</summary>
    const int MaxOffspring = 256;

    int nesting;
    int offspring;
    bool inCircle;

    /// <summary>Whether more projectiles were asked for in this step than <see cref="MaxOffspring"/> allows.</summary>
    public bool IsSpent => offspring > MaxOffspring;

    /// <summary>Whether a cluster is being carried out.</summary>
    public bool IsInCluster => nesting > 0;

    public void Renew() => offspring = 0;

    /// <summary>
    /// Whether the projectile may carry out a cluster. If so, <see cref="LeaveCluster"/> must follow. If clusters are
    /// nested too deep, the projectile ends.
    /// </summary>
    public bool EnterCluster(ShootObj shoot)
    {
        if (inCircle)
            return false;
        if (nesting < MaxNesting)
        {
            nesting++;
            return true;
        }

        inCircle = true; // so that the clusters that led here start no others
        LogMgr.LogOnce(
            LogMgr.LOG_BATTLE,
            $"projectile {shoot.ShootConf?.idx} goes in a circle at state {shoot.GetState()}"
        );
        shoot.DeactivateWaitDestroy();
        return false;
    }

    public void LeaveCluster()
    {
        nesting--;
        if (nesting == 0)
            inCircle = false;
    }

    /// <summary>Counts a projectile that another one makes. False when it must not be made.</summary>
    public bool TakeOffspring(ShootConf conf)
    {
        if (inCircle || IsSpent)
            return false;

        offspring++;
        if (IsSpent)
            LogMgr.LogOnce(LogMgr.LOG_BATTLE, $"projectile {conf.idx} is made without end; the latest are dropped");
        return !IsSpent;
    }
}
