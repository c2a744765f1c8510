namespace Orvel;

/// <summary>Skills that go well after another.</summary>
public sealed class SkillChainRecommandConf
{
    public int idx;
    public int[]? arNext;

    public bool HasNextFor(int idx) => arNext != null && Array.IndexOf(arNext, idx) >= 0;
}
