namespace Orvel;

/// <summary>What a ustate is added with.</summary>
public struct UstateStartParam
{
    public int nUstateID;
    public float fDuration;
    public float fStrengthInit;

    /// <summary>The number of stacks.</summary>
    public int nOverlap;

    /// <summary>
    /// The number of stacks in the latest addition, including any beyond the limit. For the floating text.
    /// </summary>
    public int nOverlapDelta;
    public SkillStartSrcSt SkSS;
    public FunctionParamSet? fps;

    /// <param name="stacks">Also becomes <see cref="nOverlapDelta"/>.</param>
    /// <param name="source">The caster and his skill; default if there is no caster.</param>
    public UstateStartParam(
        int id,
        float duration,
        float strength,
        int stacks,
        in SkillStartSrcSt source,
        FunctionParamSet? fps = null
    )
    {
        nUstateID = id;
        fDuration = duration;
        fStrengthInit = strength;
        nOverlap = stacks;
        nOverlapDelta = stacks;
        SkSS = source;
        this.fps = fps;
    }
}
