/*
 * Animate starts a blend, DoUpdate advances it by the elapsed time, and the subclass's Mix
 * computes the values in between.
 */
namespace Orvel;

/// <summary>Blends from one value to another in a given time.</summary>
public abstract class EaseOutBlend<T>(T start)
{
    public T vCur = start;
    public T vFrom = start;
    public T vDest = start;

    /// <summary>Whether a change is under way.</summary>
    public bool bEnabled;
    public float fDur = 2;
    public float fCurTime;

    public void StartFresh(T v)
    {
        vCur = vFrom = vDest = v;
        bEnabled = false;
    }

    public void Animate(T v, float dur)
    {
        // Starts from the current value, so a new target in mid-blend causes no jump.
        vFrom = vCur;
        vDest = v;
        fCurTime = 0;
        fDur = dur;
        bEnabled = true;
    }

    public void DoUpdate(float dt)
    {
        fCurTime += dt;
        // Tested before dividing, so a duration of 0 goes straight to the target.
        if (fDur <= fCurTime)
        {
            bEnabled = false;
            vCur = vDest;
        }
        else
            vCur = Mix(vFrom, vDest, fCurTime / fDur);
    }

    protected abstract T Mix(T a, T b, float t);
}
