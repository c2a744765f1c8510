namespace Orvel;

public partial class PlayerBattleSkillStartEv
{
    public int nSkillChain;
    public int nSkillIdx;
    public int nStartNumGen;
}
