namespace Orvel;

/// <summary>What a ustate is added with.</summary>
public struct UstateStartParam
{
    public int nUstateID;
    public float fDuration;
    public float fStrengthInit;

    /// <summary>The number of stacks.</summary>
    public int nOverlap;

    /// <summary>How many of them are new, for the floating text.</summary>
    public int nOverlapDelta;
    public SkillStartSrcSt SkSS;
    public FunctionParamSet? fps;
}
