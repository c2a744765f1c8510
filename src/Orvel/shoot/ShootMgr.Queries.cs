namespace Orvel;

// Projectiles that have ended are still found until UpdateLogicFrame removes them. The owner's id is 0 for those whose
// owner is null or destroyed.
public sealed partial class ShootMgr
{
    public ShootObj? GetShootByPlayerAndID(long pid, int sid)
    {
        for (int i = 0; i < lstShoot.Count; i++)
            if (lstShoot[i].nUniqueIDByPlayer == sid && lstShoot[i].OwnerID == pid)
                return lstShoot[i];
        return null;
    }

    public ShootObj? FindAShootByPlayerAndTag(long pid, string? tag)
    {
        for (int i = 0; i < lstShoot.Count; i++)
            if (lstShoot[i].sTag == (tag ?? "") && lstShoot[i].OwnerID == pid)
                return lstShoot[i];
        return null;
    }

    public ShootObj? FindAShootByPlayerAndIdx(long pid, int idx)
    {
        for (int i = 0; i < lstShoot.Count; i++)
            if (lstShoot[i].ShootConf?.idx == idx && lstShoot[i].OwnerID == pid)
                return lstShoot[i];
        return null;
    }

    public ShootObj? FindAShootByPosAndTag(Vector3 pos, float radius, string? tag)
    {
        for (int i = 0; i < lstShoot.Count; i++)
            if (lstShoot[i].sTag == (tag ?? "") && IsNear(lstShoot[i], pos, radius))
                return lstShoot[i];
        return null;
    }

    public List<ShootObj> FindShootListByPlayerAndTag(long pid, string? tag) =>
        lstShoot.FindAll(shoot => shoot.sTag == (tag ?? "") && shoot.OwnerID == pid);

    public List<ShootObj> FindShootListByPlayerAndIdx(long pid, int idx) =>
        lstShoot.FindAll(shoot => shoot.ShootConf?.idx == idx && shoot.OwnerID == pid);

    public List<ShootObj> FindShootListByPosAndTag(Vector3 pos, float radius, string? tag) =>
        lstShoot.FindAll(shoot => shoot.sTag == (tag ?? "") && IsNear(shoot, pos, radius));

    static bool IsNear(ShootObj shoot, Vector3 pos, float radius) =>
        Vector3.DistanceSquared(shoot.GetPos(), pos) <= radius * radius;

    public void RemoveShootByPlayerAndShootIdx(PlayerObj? pl, int idx)
    {
        if (!pl.IsAlive())
            pl = null;
        for (int i = 0; i < lstShoot.Count; i++)
            if (lstShoot[i].ShootConf?.idx == idx && (lstShoot[i].Player.IsAlive() ? lstShoot[i].Player : null) == pl)
                lstShoot[i].DeactivateWaitDestroy();
    }

    /// <summary>Ends a projectile because it has ended in another player's client.</summary>
    public void RecvShootDie(Battlesync.ShootDie? shd)
    {
        if (shd != null && GetShootByPlayerAndID(shd.Player, shd.Shootid) is { } shoot && shoot.IsAlive())
            shoot.DeactivateWaitDestroy_Imp();
    }

    /// <summary>
    /// Ends all projectiles, because the battle starts over from a snapshot: they are too short-lived to be brought
    /// back.
    /// </summary>
    public void ProcShootRefill(Battlesync.BState? bst, float fTimeRollBack)
    {
        for (int i = 0; i < lstShoot.Count; i++)
            lstShoot[i].DeactivateWaitDestroy();
    }
}
