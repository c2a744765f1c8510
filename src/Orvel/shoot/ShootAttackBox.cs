namespace Orvel;

/// <summary>A box in which a projectile hits characters.</summary>
public sealed class ShootAttackBox : AttackBox<ShootAttackBoxConf>
{
    public ShootObj? mShoot;

    public void SetConfig(ShootAttackBoxConf conf)
    {
        mConf = conf;
        SetMinMax(conf.mBox.v3Inf, conf.mBox.v3Sup);
    }

    /// <summary>
    /// Hits the character whose hit box, or <see cref="PlayerAdditionalHitBox"/>, this box begins to touch. Does
    /// nothing if this box is switched off: an earlier hit in the same step may have done that.
    /// </summary>
    public override void OnCustomTriggerEnter(GameColliderBox other)
    {
        if (!mShoot.IsAlive() || !bEnableCol)
            return;

        if (other.mParams.compOwner is PlayerObj pl)
            _HitPlayerMain(pl, null);
        else if (other.mParams.compOwner is PlayerAdditionalHitBox part && part.IsAlive())
            _HitPlayerMain(part.Node.Above<PlayerObj>(), part.Node);
    }

    void _HitPlayerMain(PlayerObj? pl, Node? trHit)
    {
        if (pl.IsAlive())
            mShoot!.TriggerHitPlayer(pl, this, trHit ?? ShootObj.HitPoint(pl));
    }
}
