namespace Orvel;

/// <summary>The projectiles of a fight.</summary>
public partial class ShootMgr(Battle battle)
{
    public void UpdateVisualFrame(float dt) { }

    public void UpdateLogicFrame(float dt) { }

    public void Clear() { }

    public readonly Battle mBattle = battle;
    public readonly List<ShootObj> lstShoot = [];

    public ShootObj? CreateShoot(ShootCreateParam scp) => null;

    public void RemoveShootByPlayerAndShootIdx(PlayerObj pl, int idx) { }
}
