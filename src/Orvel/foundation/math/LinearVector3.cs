namespace Orvel;

/// <summary>A point that moves evenly to its target in a given time.</summary>
public sealed class LinearVector3
{
    public Vector3 fStart;
    public Vector3 fCur;
    public Vector3 fDest;
    public float fCurTime = 999;
    public float fLerpTotalTime = 1;

    public void StartFresh(Vector3 v)
    {
        fStart = fCur = fDest = v;
        fCurTime = 999;
    }

    public void StartByTime(Vector3 v, float tm)
    {
        fDest = v;
        fCurTime = 0;
        fStart = fCur;
        fLerpTotalTime = MathF.Max(tm, float.Epsilon); // a move of no time arrives with the next update
    }

    public void StartBySpeed(Vector3 v, float speed) =>
        StartByTime(v, LinearFloat.Duration(Vector3.Distance(v, fCur), speed));

    /// <summary>True when the value moved.</summary>
    public bool DoUpdate(float dt)
    {
        if (fCurTime >= fLerpTotalTime)
            return false;

        if (Vector3.DistanceSquared(fDest, fCur) < 0.00001f)
        {
            fCurTime = fLerpTotalTime;
            return false;
        }
        fCurTime += dt;
        fCur = fCurTime >= fLerpTotalTime ? fDest : Num.Lerp(fStart, fDest, fCurTime / fLerpTotalTime);
        return true;
    }
}
