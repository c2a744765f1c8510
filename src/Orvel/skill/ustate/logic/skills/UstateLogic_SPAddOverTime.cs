/*
 * Adds up frame time and pays out SP in whole intervals at mValue per second, then pays one
 * further interval's worth in Finish.
 */
namespace Orvel;

/// <summary>Gives or takes SP all the time, and once more at the end.</summary>
public sealed class UstateLogic_SPAddOverTime : UstateLogic
{
    public int nSPIndex;
    public float mTimeSinceLastEffect;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nSPIndex = ParamI("SPIndex");
    }

    public override void Start() => mTimeSinceLastEffect = 0;

    public override void Update(float fTime)
    {
        float interval = mConf.fOverTimeUpdateInterval;
        mTimeSinceLastEffect += fTime;
        if (interval <= 0 || mTimeSinceLastEffect < interval)
            return;

        // With an interval of 0.5 and 1.2 seconds gathered, 1.0 is paid now and 0.2 stays for
        // later updates.
        float due = MathF.Floor(mTimeSinceLastEffect / interval) * interval;
        mTimeSinceLastEffect -= due;
        Player.ChangeSPBy(due * mValue, nSPIndex);
    }

    /// <summary>
    /// A negative interval counts as 0 here, so the last payment is then nothing.
    /// </summary>
    public override void Finish() => Player.ChangeSPBy(MathF.Max(mConf.fOverTimeUpdateInterval, 0) * mValue, nSPIndex);
}
