using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The projectiles of a battle: makes them, steps them, finds them, and removes those that have ended.
/// </summary>
public sealed partial class ShootMgr(Battle? battle)
{
    public readonly Battle? mBattle = battle;

    /// <summary>
    /// All projectiles of the battle. Those that have ended are included until <see cref="UpdateLogicFrame"/> removes
    /// them.
    /// </summary>
    public List<ShootObj> lstShoot { get; set; } = [];

    internal ShootBudget Budget { get; } = new();
    readonly StepGuard steps = new();

    /// <summary>
    /// Whether the projectiles are being stepped: all that are made meanwhile count as their offspring.
    /// </summary>
    bool bStepping;

    /// <summary>
    /// Makes a projectile by its id, which the owner's <see cref="RoleReplaceMgr"/> may replace by another one. Null if
    /// no projectile has that id, or if <see cref="CreateShoot"/> makes none.
    /// </summary>
    [NotForScripts]
    public ShootObj? Fire(int id, ShootCreateParam scp)
    {
        if (scp.mPlayer.IsAlive())
            id = scp.mPlayer.mReplaceMgr.TransShoot(id);
        scp.mPro = ShootConfMgr.Instance().GetPro(id);
        if (scp.mPro == null)
        {
            LogMgr.LogOnce(LogMgr.LOG_FUNCTION, $"CreateShoot: pro is null{id}");
            return null;
        }
        bool hasPoint = scp.vTargetPos != default; // a point that a script has named is kept
        if (!hasPoint && scp.compTarget is GameSceneEntity target && target.IsAlive())
            scp.vTargetPos = target.GetPos();

        // Copied, because scripts can change a projectile's parameters, and the given ones may belong to an act.
        var fps = new FunctionParamSet();
        fps.MergeFrom(scp.fps);
        scp.fps = fps;
        return CreateShoot(scp);
    }

    /// <summary>
    /// Makes a projectile. Null if its configuration or the template is missing, or if <see cref="Budget"/> allows no
    /// more.
    /// </summary>
    public ShootObj? CreateShoot(ShootCreateParam scp) => Log(_CreateShootImp(scp));

    /// <summary>
    /// Makes a projectile with the given number instead of the owner's next one, which is used up all the same.
    /// </summary>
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
        bool isOffspring = bStepping || Budget.IsInCluster;
        if (isOffspring && !Budget.TakeOffspring(scp.mPro))
            return null;
        if (Node.Spawn(template)?.Get<ShootObj>() is not { } shoot)
            return null;

        shoot.mBattle = mBattle;
        shoot.mBudget = Budget;
        shoot.Init(scp, _NextNumber(scp.mPlayer));
        lstShoot.Add(shoot);
        return shoot;
    }

    /// <summary>Each owner numbers its own projectiles; the battle numbers those without one.</summary>
    int _NextNumber(PlayerObj? owner)
    {
        if (owner.IsAlive())
            return owner.nShootIDGen++;
        return mBattle != null ? mBattle.nShootIDGen++ : 0;
    }

    static ShootObj? Fail(string missing)
    {
        LogMgr.LogError(LogMgr.LOG_FUNCTION, $"_CreateShootImp: {missing} is null", true);
        return null;
    }

    /// <summary>
    /// Steps all projectiles, including those that are made meanwhile, and then removes those that have ended.
    /// </summary>
    public void UpdateLogicFrame(float dt)
    {
        int firstNew = lstShoot.Count;
        Budget.Renew();
        bStepping = true;
        for (int i = 0; i < lstShoot.Count; i++)
            if (IsOn(lstShoot[i]) && !steps.Run(lstShoot[i], dt, static (shoot, dt) => shoot.OnUpdateLogic(dt)))
                lstShoot[i].DeactivateWaitDestroy();
        bStepping = false;
        if (Budget.IsSpent)
            for (int i = firstNew; i < lstShoot.Count; i++)
                lstShoot[i].DeactivateWaitDestroy();
        _RemoveDone();
    }

    void _RemoveDone()
    {
        for (int i = lstShoot.Count - 1; i >= 0; i--)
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
                steps.Run(lstShoot[i], dt, static (shoot, dt) => shoot.OnUpdateVisual(dt));
    }

    static bool IsOn(ShootObj shoot) => shoot.IsAlive() && shoot.Node.IsLive;

    /// <summary>
    /// Ends every projectile: it hits nobody from now on, and is gone at the end of the frame, with the effects that
    /// fly with it.
    /// </summary>
    public void Clear()
    {
        for (int i = 0; i < lstShoot.Count; i++)
        {
            if (!lstShoot[i].IsAlive())
                continue;

            lstShoot[i].DeactivateWaitDestroy_Imp();
            Engine.Destroy(lstShoot[i].Node);
        }
        lstShoot.Clear();
    }

    /// <summary>Does nothing: <see cref="UpdateLogicFrame"/> looks for the projectiles that have ended.</summary>
    public void NotifyShootDeactivate(ShootObj shoot) { }
}
