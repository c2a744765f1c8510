namespace Orvel;

/// <summary>What a unit state is added with.</summary>
public struct UstateStartParam
{
    public int nUstateID;
    public float fDuration;
    public float fStrengthInit;

    /// <summary>The stacks, and how many of them are new.</summary>
    public int nOverlap;
    public int nOverlapDelta;
    public SkillStartSrcSt SkSS;
    public FunctionParamSet? fps;
}
