namespace Orvel;

/// <summary>An angle in degrees that turns to its target the shorter way.</summary>
public sealed class LinearFloatAngle : LinearFloat
{
    /// <summary>Brings an angle into [-180, 180] by at most one full turn.</summary>
    public static float WrapAngle(float a)
    {
        if (a > 180)
            a -= 360;
        return a < -180 ? a + 360 : a;
    }

    public override void StartFresh(float v) => base.StartFresh(WrapAngle(v));

    public override void StartByTime(float v, float tm)
    {
        v = WrapAngle(v);
        if (Num.Near(v, fCur) && Num.Near(v, fDest))
            return;

        float way = GameUtils.WrapAngle(v - fCur);
        base.StartByTime(v, tm);
        fStart = v - way; // fStart and, during the move, fCur may lie outside of [-180, 180]
    }

    protected override float Distance(float v) => MathF.Abs(GameUtils.WrapAngle(v - fCur));
}
