namespace Orvel;

/// <summary>Takes a place beside somebody, and keeps its distance on the way there.</summary>
public sealed class AIAction_MoveToPlayer_Circle : AIMoveAction<AIAction_MoveToPlayer_Circle>
{
    const float Pull = 3;

    public GameSceneEntity? mTarg;
    public float fKeepDistMin;
    public float fKeepDistMax;
    public float m_fOffsetx;
    public float fRange;

    public static AIAction_MoveToPlayer_Circle CreateNew(
        GameSceneEntity? trTarget,
        float offsetx_min,
        float offsetx_max,
        float rangez,
        float fTimeOut
    )
    {
        var made = Take();
        made.mTarg = trTarget;
        made.fRange = rangez;
        made.fTimeOut = fTimeOut;
        made.bEnded = false;
        float a = MathF.Abs(offsetx_min),
            b = MathF.Abs(offsetx_max);
        (made.fKeepDistMin, made.fKeepDistMax) = (MathF.Min(a, b), MathF.Max(a, b));
        made.m_fOffsetx = (offsetx_min + offsetx_max) / 2;
        return made;
    }

    protected override void Steer(PlayerObj player, PlayerInput input, float dt)
    {
        if (!mTarg.IsAlive() || IsLate)
        {
            End();
            return;
        }
        var toTarget = Way(player, mTarg.GetPos());
        var toPlace = toTarget with { X = toTarget.X + m_fOffsetx };
        if (MathF.Abs(toPlace.X) < fAIMoveMargin && MathF.Abs(toPlace.Y) < fRange)
        {
            End();
            return;
        }
        float distance = toTarget.Length();
        float tolerance = (fKeepDistMax - fKeepDistMin) / 2;
        if (tolerance < 0.05f)
            tolerance = 0.1f;
        float error = (fKeepDistMin + fKeepDistMax) / 2 - distance;
        if (distance > 0.05f && MathF.Abs(error) >= tolerance)
            toPlace -= toTarget / distance * (error * Pull);
        input.SteerTo(toPlace);
    }

    public override void Release()
    {
        mTarg = null;
        base.Release();
    }
}
