namespace Orvel;

/// <summary>Gives or takes power all the time, and once more at the end.</summary>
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
        for (; interval > 0 && mTimeSinceLastEffect >= interval; mTimeSinceLastEffect -= interval)
            _Add();
    }

    public override void Finish() => _Add();

    void _Add() => Player.ChangeSPBy(MathF.Max(mConf.fOverTimeUpdateInterval, 0) * mValue, nSPIndex);
}
