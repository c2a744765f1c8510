namespace Orvel;

/// <summary>The skills that are recommended after a certain skill.</summary>
public sealed class SkillChainRecommandConf
{
    public int idx;
    public int[]? arNext;

    public bool HasNextFor(int idx) => arNext != null && Array.IndexOf(arNext, idx) >= 0;
}
