/*
 * Init fixes the direction once, from the projectile to the point, and reads the speed settings
 * from the script's parameters. GetDeltaMove then moves at the current speed and updates it for
 * the next step.
 */
namespace Orvel;

/// <summary>Flies straight toward a point and past it. Started by a script.</summary>
public sealed class ShootMotion_DynLinear : ShootMotionPooled<ShootMotion_DynLinear>
{
    float fTotalFrame;
    float fAccelerate;
    float fFinalSpeed;
    float fSpeed;
    Vector3 fMoveDir;

    public void Init(Vector3 to, ShootObj owner, float totalframe, FunctionParamSet? fps)
    {
        mOwner = owner;
        fTotalFrame = totalframe;
        fMoveDir = Num.Unit(to - owner.GetPos());
        fSpeed = fps?.SafeF("speed", 0) ?? 0;
        fAccelerate = fps?.SafeF("accelerate", 0) ?? 0;
        fFinalSpeed = fps?.SafeF("speedmax", 99999) ?? 99999;
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= fTotalFrame)
            return false;

        float dt = Seconds(fFrameStart, fFrameEnd);
        float next = fSpeed + fAccelerate * dt;
        // Uses the speed from before this step's acceleration: at speed 10, acceleration 5 and
        // 0.02 seconds, it moves 0.2 and the next step starts at 10.1.
        vDeltaMove = fMoveDir * (fSpeed * dt);
        // While speeding up, the final speed is a ceiling; without acceleration it is not applied.
        if (fAccelerate > 0)
            fSpeed = MathF.Min(next, fFinalSpeed);
        else if (fAccelerate < 0)
            fSpeed = MathF.Max(next, fFinalSpeed);
        return true;
    }
}
