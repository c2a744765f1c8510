namespace Orvel;

/// <summary>One step of a guide. The next one waits until it has ended.</summary>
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
