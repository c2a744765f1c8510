namespace Orvel;

public partial struct SkillStartSrcSt
{
    public PlayerObj? caster;
    public int nSkChain;
    public SkillItem? skit;
    public int nStartIdGen;
}
