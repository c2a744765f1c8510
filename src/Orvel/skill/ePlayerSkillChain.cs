namespace Orvel;

/// <summary>The slots of a character's skills.</summary>
public enum ePlayerSkillChain
{
    none,
    attack,
    combo1,
    combo2,
    combo3,
    ultra,
    techball,
    dodge2,
    usableitem1 = 11,
    usableitem2,
    usableitem3,
    usableitem4,
    usableitem5,
    usableitem6,
    count,
}
