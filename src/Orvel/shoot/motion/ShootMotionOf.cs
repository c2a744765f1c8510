/*
 * Ties a pooled motion to its configuration record: Start takes an idle or new instance, and Init
 * hands it the record and the projectile.
 */
namespace Orvel;

/// <summary>A motion that a record of the configuration describes.</summary>
public abstract class ShootMotionOf<T, TConf> : ShootMotionPooled<T>
    where T : ShootMotionOf<T, TConf>, new()
    where TConf : ShootMotionConf
{
    protected TConf mConf = null!;

    /// <summary>
    /// A reused instance still holds its old values, so an override must also reset its own fields.
    /// </summary>
    public virtual void Init(TConf conf, ShootObj owner)
    {
        mConf = conf;
        mOwner = owner;
    }

    public static T Start(TConf conf, ShootObj owner)
    {
        var motion = CreateNew();
        motion.Init(conf, owner);
        return motion;
    }
}
