namespace Orvel;

/// <summary>The projectiles of a fight: makes them, steps them, finds them and takes away those that are done.</summary>
public sealed partial class ShootMgr(Battle? battle)
{
    public readonly Battle? mBattle = battle;

    /// <summary>In the order in which they were made.</summary>
    public List<ShootObj> lstShoot { get; set; } = [];

    /// <summary>None without a configuration.</summary>
    public ShootObj? CreateShoot(ShootCreateParam scp) => Log(_CreateShootImp(scp));

    /// <summary>With the number that it has for others; its owner's own count goes on all the same.</summary>
    public ShootObj? SyncCreateShoot(ShootCreateParam scp, int nShootIDFromOwner)
    {
        var shoot = _CreateShootImp(scp);
        if (shoot != null)
            shoot.nUniqueIDByPlayer = nShootIDFromOwner;
        return Log(shoot);
    }

    static ShootObj? Log(ShootObj? shoot)
    {
        if (shoot != null && BattleLog.bEnableSyncLog)
            BattleLog.LogShoot(shoot.nUniqueIDByPlayer, shoot.GetPos(), 0, 0, $"Create:{shoot.ShootConf?.idx}");
        return shoot;
    }

    ShootObj? _CreateShootImp(in ShootCreateParam scp)
    {
        if (scp.mPro == null)
            return Fail("pro");
        if (PlayerResMgr.Cur?.pfShoot is not { } template || !template.IsAlive())
            return Fail("pf");
        if (Node.Spawn(template)?.Get<ShootObj>() is not { } shoot)
            return null;

        int number =
            scp.mPlayer.IsAlive() ? scp.mPlayer.nShootIDGen++
            : mBattle != null ? mBattle.nShootIDGen++
            : 0;
        shoot.Init(scp, number);
        lstShoot.Add(shoot);
        return shoot;
    }

    static ShootObj? Fail(string missing)
    {
        LogMgr.LogError(LogMgr.LOG_FUNCTION, $"_CreateShootImp: {missing} is null", true);
        return null;
    }

    /// <summary>Those that are made meanwhile are stepped in the same pass; those that are done go at its end.</summary>
    public void UpdateLogicFrame(float dt)
    {
        int i = 0;
        for (int level = 0; i < lstShoot.Count; level++)
        {
            if (level > ShootObj.MaxNesting)
            {
                LogMgr.LogOnce(
                    LogMgr.LOG_BATTLE,
                    $"projectile {lstShoot[i].ShootConf?.idx} makes others without end; they are dropped"
                );
                for (; i < lstShoot.Count; i++)
                    lstShoot[i].DeactivateWaitDestroy();
                break;
            }
            for (int end = lstShoot.Count; i < end && i < lstShoot.Count; i++)
                if (IsOn(lstShoot[i]))
                    lstShoot[i].OnUpdateLogic(dt);
        }
        for (i = lstShoot.Count - 1; i >= 0; i--)
        {
            var shoot = lstShoot[i];
            if (IsOn(shoot) && !shoot.bWaitDestroy)
                continue;

            lstShoot.RemoveAt(i);
            if (!shoot.IsAlive())
                continue;

            shoot.ReleaseEntity();
            Engine.Destroy(shoot.Node);
        }
    }

    public void UpdateVisualFrame(float dt)
    {
        for (int i = 0; i < lstShoot.Count; i++)
            if (IsOn(lstShoot[i]))
                lstShoot[i].OnUpdateVisual(dt);
    }

    static bool IsOn(ShootObj shoot) => shoot.IsAlive() && shoot.Node.IsLive;

    /// <summary>All end at once, and what they show with them.</summary>
    public void Clear()
    {
        for (int i = 0; i < lstShoot.Count; i++)
            if (lstShoot[i].IsAlive())
                Engine.Destroy(lstShoot[i].Node);
        lstShoot.Clear();
    }

    /// <summary>A projectile says that it is done. Nothing to do: the next pass finds it.</summary>
    public void NotifyShootDeactivate(ShootObj shoot) { }
}
