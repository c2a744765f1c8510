namespace Orvel;

/// <summary>The live attack boxes of one projectile.</summary>
public sealed class ShootAttackBoxMgr : AttackBoxSet<ShootAttackBox, ShootAttackBoxConf>
{
    protected override void OnCreated()
    {
        base.OnCreated();
        var owner = Node.Get<ShootObj>();
        foreach (var box in arAttBox)
            box.mShoot = owner;
    }

    /// <summary>Lets the boxes look for contacts. The projectile must know its battle by then.</summary>
    internal void DoStart() => Register(Node.Get<ShootObj>());

    protected override void Begin(ShootAttackBox box, ShootAttackBoxConf conf) => box.SetConfig(conf);
}
