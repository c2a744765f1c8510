namespace Orvel;

/// <summary>The base of what damages or heals all the time, in ticks. One more tick comes at the end.</summary>
public abstract class UstateLogic_HPTicks : UstateLogic_HPBase
{
    public float mTimeSinceLastEffect;
    public float fDeltaHPPerSec;

    /// <summary>
    /// By how much the HP changes in a second. Returns the old rate if the new one cannot be computed.
    /// </summary>
    protected abstract float Rate(float old);

    public override void Start()
    {
        mTimeSinceLastEffect = 0;
        fDeltaHPPerSec = Rate(0);
    }

    public override void OnChangeValue() => fDeltaHPPerSec = Rate(fDeltaHPPerSec);

    /// <summary>One tick at most, however long the step was. The rest of the time counts in the next step.</summary>
    public override void Update(float fTime)
    {
        mTimeSinceLastEffect += fTime;
        if (mTimeSinceLastEffect < mConf.fOverTimeUpdateInterval)
            return;

        mTimeSinceLastEffect -= mConf.fOverTimeUpdateInterval;
        _Tick();
    }

    public override void Finish()
    {
        mTimeSinceLastEffect = 0;
        _Tick();
    }

    void _Tick()
    {
        if (mConf.fOverTimeUpdateInterval > 0)
            ApplyHP(mConf.fOverTimeUpdateInterval * fDeltaHPPerSec);
    }
}
