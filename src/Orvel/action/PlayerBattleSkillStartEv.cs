namespace Orvel;

/// <summary>Identifies one start of a skill chain. Nothing creates such a record yet.</summary>
public sealed class PlayerBattleSkillStartEv
{
    public int nSkillChain;
    public int nSkillIdx;
    public int nStartNumGen;
}
