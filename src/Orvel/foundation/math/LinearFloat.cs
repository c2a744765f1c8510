namespace Orvel;

/// <summary>Moves evenly to its target in a given time.</summary>
public class LinearFloat
{
    const float ShortestMove = 0.01f;

    public float fStart;
    public float fCur;
    public float fDest;
    public float fCurTime = 999;
    public float fLerpTotalTime = 1;

    public virtual void StartFresh(float v)
    {
        fStart = fCur = fDest = v;
        fCurTime = 999;
    }

    public virtual void StartByTime(float v, float tm)
    {
        if (Num.Near(v, fCur) && Num.Near(v, fDest))
            return;

        fDest = v;
        fLerpTotalTime = MathF.Max(tm, float.Epsilon); // a move of no time arrives with the next update
        fCurTime = 0;
        fStart = fCur;
    }

    public void StartBySpeed(float v, float speed) => StartByTime(v, Duration(Distance(v), speed));

    /// <summary>
    /// The seconds that a move takes, at least <see cref="ShortestMove"/>. A speed of 0 or less gives the shortest
    /// move.
    /// </summary>
    internal static float Duration(float distance, float speed) =>
        speed > 0 ? MathF.Max(ShortestMove, distance / speed) : ShortestMove;

    /// <summary>True when the value moved.</summary>
    public bool DoUpdate(float dt)
    {
        if (fCurTime >= fLerpTotalTime)
            return false;

        if (Num.Near(fDest, fCur))
        {
            fCurTime = fLerpTotalTime;
            return false;
        }
        fCurTime += dt;
        fCur = fCurTime >= fLerpTotalTime ? fDest : Num.Lerp(fStart, fDest, fCurTime / fLerpTotalTime);
        return true;
    }

    protected virtual float Distance(float v) => MathF.Abs(v - fCur);
}
