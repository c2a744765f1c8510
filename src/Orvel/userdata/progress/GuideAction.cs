namespace Orvel;

/// <summary>One step of a guide: it acts at its first update, and holds up the others until it has ended.</summary>
public class GuideAction
{
    const float JustStarted = 0.0001f;

    protected float mfActionTimer;

    public virtual void UpdateFirst() { }

    public virtual void Update(float time)
    {
        if (mfActionTimer <= 0)
        {
            UpdateFirst();
            mfActionTimer = JustStarted;
        }
        mfActionTimer += time;
    }

    public virtual bool IsEnd() => true;
}
