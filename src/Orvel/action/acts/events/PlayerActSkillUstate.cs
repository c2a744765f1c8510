namespace Orvel;

/// <summary>One of the ustates that the skill being used lists for its act.</summary>
public sealed class PlayerActSkillUstate
{
    public float fFrame;
    public int nIndex;
}
