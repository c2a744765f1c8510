namespace Orvel;

/// <summary>Throws the projectile; the ground does not stop it.</summary>
public sealed class ShootMotion_ParabFree : ShootMotionOf<ShootMotion_ParabFree, ShootMotionConf_ParabFree>
{
    Vector3 vSpeed;

    public override void Init(ShootMotionConf_ParabFree conf, ShootObj owner)
    {
        base.Init(conf, owner);
        Vector3 spread = conf.vSpeedRand;
        Vector3 speed = conf.vSpeed;
        if (spread.X != 0)
            speed.X += Draw(owner, spread.X);
        if (spread.Y != 0)
            speed.Y += Draw(owner, spread.Y);
        if (spread.Z != 0)
            speed.Z += Draw(owner, spread.Z);
        vSpeed = owner.TransformDir(speed);
    }

    /// <summary>
    /// Picks at random between -spread and spread. In a battle, the number comes from its repeatable stream.
    /// </summary>
    static float Draw(ShootObj owner, float spread) =>
        owner.Battle?.mRandCache.Range(-spread, spread) ?? Rng.Range(-spread, spread);

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= mConf.fFrame)
            return false;

        float dt = Seconds(fFrameStart, fFrameEnd);
        vDeltaMove = vSpeed * dt;
        vSpeed.Y += mConf.fGrav * dt;
        vSpeed *= 1 - mConf.fSpeedDamp * dt;
        return true;
    }
}
