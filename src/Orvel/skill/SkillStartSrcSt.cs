namespace Orvel;

/// <summary>The start of a skill that a hit, a ustate or a projectile stems from.</summary>
public struct SkillStartSrcSt
{
    public PlayerObj? caster;

    /// <summary>The slot of the skill; 0 when it is on none.</summary>
    public int nSkChain;
    public SkillItem? skit;
    public int nStartIdGen;

    public void SetZero() => this = default;

    public static SkillStartSrcSt CreateFromPlayerAndSkit(PlayerObj? pl, SkillItem? skit)
    {
        var chain = pl.IsAlive() ? pl.mBattleSkills?.GetChainBySkill(skit) : null;
        return new()
        {
            caster = pl,
            skit = skit,
            nSkChain = chain?.mChainType ?? 0,
            nStartIdGen = chain?.nStartIdGen ?? 0,
        };
    }
}
