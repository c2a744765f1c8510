namespace Orvel;

/// <summary>One thing that a ustate does: its kind, and its value, which can grow with each stack.</summary>
public struct UstateLogicConf
{
    public string sType;
    public float fValueConst;
    public float fValueAddForOverlap;

    /// <summary>Shared by all ustates of the kind: only to be read.</summary>
    public FunctionParamSet? mParamSet;

    /// <summary>Seconds between two ticks, for logics that work over time.</summary>
    public float fOverTimeUpdateInterval;
}
