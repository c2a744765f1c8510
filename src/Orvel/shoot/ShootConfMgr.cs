/*
 * Gives access to projectile configurations through one lazily made instance. After the registered
 * callback has cleared it, the next Instance call makes a new one, so don't hold on to an old
 * reference.
 */
namespace Orvel;

/// <summary>All projectiles by id.</summary>
public sealed partial class ShootConfMgr
{
    public void Reload() { }

    static ShootConfMgr? s_Instance;

    static ShootConfMgr() => StaticState.Register(() => s_Instance = null);

    public static ShootConfMgr Instance() => s_Instance ??= new();

    public ShootConf? GetPro(int id) => null;
}
