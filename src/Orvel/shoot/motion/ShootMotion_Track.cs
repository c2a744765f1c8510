/*
 * Moves the projectile by speed times step duration, either in a direction kept from the start or
 * toward the target's present place. Speed is worked out anew from the frame, so only the
 * direction is carried between steps.
 */
namespace Orvel;

/// <summary>Flies after the target, or toward where it was at the start.</summary>
public sealed class ShootMotion_Track : ShootMotionOf<ShootMotion_Track, ShootMotionConf_Track>
{
    const float ArriveDist = 0.2f;
    const float FirstStep = 0.01f;

    Vector3 _vSpeedNormalized;

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= mConf.fFrame)
            return false;

        float length = Seconds(fFrameStart, fFrameEnd) * Speed(fFrameEnd);
        if (mConf.bTrackOnce)
        {
            // The direction is taken only in steps that begin by frame 0.01; later steps reuse it.
            if (fFrameStart <= FirstStep)
                _vSpeedNormalized = Num.Unit(ToTarget);
            vDeltaMove = _vSpeedNormalized * length;
            return true;
        }
        var way = ToTarget;
        float rest = way.Length();
        if (rest < ArriveDist && mConf.bKillOnArrive)
            return false;

        // Capping the step prevents overshoot: with 0.5 left and a length of 0.8 it moves 0.5.
        vDeltaMove = rest <= length ? way : way * (length / rest);
        return true;
    }

    float Speed(float frame)
    {
        // Starting at 10 with acceleration -4 and final speed 2, three seconds give -2, which is
        // raised to 2.
        float speed = mConf.fInitSpeed + mConf.fAccelerate * Seconds(0, frame);
        return mConf.fAccelerate switch
        {
            > 0 => MathF.Min(speed, mConf.fFinalSpeed),
            < 0 => MathF.Max(speed, mConf.fFinalSpeed),
            _ => speed,
        };
    }
}
