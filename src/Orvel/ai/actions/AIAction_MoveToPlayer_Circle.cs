namespace Orvel;

/// <summary>Walks to a goal beside a target, and keeps its distance from the target on the way.</summary>
public sealed class AIAction_MoveToPlayer_Circle : AIMoveAction<AIAction_MoveToPlayer_Circle>
{
    /// <summary>How strongly a wrong distance from the target counts, compared with the way to the goal.</summary>
    const float Pull = 3;
    const float Negligible = 0.05f;
    const float NarrowTolerance = 0.1f;

    public GameSceneEntity? mTarg;
    public float fKeepDistMin;
    public float fKeepDistMax;

    /// <summary>The offset of the goal from the target, along x.</summary>
    public float m_fOffsetx;

    /// <summary>How far from the goal, along z, the character may stop.</summary>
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
        made.fKeepDistMin = MathF.Min(MathF.Abs(offsetx_min), MathF.Abs(offsetx_max));
        made.fKeepDistMax = MathF.Max(MathF.Abs(offsetx_min), MathF.Abs(offsetx_max));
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
        var toTarget = player.GroundWayTo(mTarg.GetPos());
        var toPlace = toTarget with { X = toTarget.X + m_fOffsetx };
        if (MathF.Abs(toPlace.X) < fAIMoveMargin && MathF.Abs(toPlace.Y) < fRange)
        {
            End();
            return;
        }
        float distance = toTarget.Length();
        float tolerance = (fKeepDistMax - fKeepDistMin) / 2;
        if (tolerance < Negligible)
            tolerance = NarrowTolerance;
        float error = (fKeepDistMin + fKeepDistMax) / 2 - distance;
        if (distance > Negligible && MathF.Abs(error) >= tolerance)
            toPlace -= toTarget / distance * (error * Pull);
        input.SteerTo(toPlace);
    }

    public override void Release()
    {
        mTarg = null;
        base.Release();
    }
}
