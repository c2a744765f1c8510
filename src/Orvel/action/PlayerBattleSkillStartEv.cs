namespace Orvel;

/// <summary>Names one start of a chain; nothing makes it yet.</summary>
public sealed class PlayerBattleSkillStartEv
{
    public int nSkillChain;
    public int nSkillIdx;
    public int nStartNumGen;
}
