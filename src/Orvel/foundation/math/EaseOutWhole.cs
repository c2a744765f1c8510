namespace Orvel;

/// <summary>Halves the distance to its target with each update, for counters on screen.</summary>
public abstract class EaseOutWhole<T>
    where T : struct, IBinaryInteger<T>
{
    public T nCur;
    public T nDest;
    public int nSmoothDurationFrame = 10;
    public int nCurFrame = 999;

    public void StartFresh(T v)
    {
        nCur = nDest = v;
        nCurFrame = 999;
    }

    public void Start(T v)
    {
        if (v == nCur && v == nDest)
            return;

        nDest = v;
        nCurFrame = 0;
    }

    /// <summary>Counts from one value to the other; does nothing when they are equal.</summary>
    public void ReStart(T cur, T dest)
    {
        if (cur == dest)
            return;

        nCur = cur;
        nDest = dest;
        nCurFrame = 0;
    }

    /// <summary>True when the value moved.</summary>
    public bool DoUpdate(float dt)
    {
        if (nCurFrame >= nSmoothDurationFrame)
            return false;

        if (nCur == nDest)
        {
            nCurFrame = nSmoothDurationFrame;
            return false;
        }
        nCurFrame += EaseOutFloat.StepCount(dt);
        // The sum of two large amounts does not fit into their own type.
        Int128 cur = Int128.CreateChecked(nCur);
        Int128 dest = Int128.CreateChecked(nDest);
        bool last = nCurFrame >= nSmoothDurationFrame || Int128.Abs(cur - dest) <= 1;
        nCur = last ? nDest : T.CreateChecked((cur + dest) / 2);
        return true;
    }
}
