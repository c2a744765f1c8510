namespace Orvel;

public static partial class BattleDamage
{
    /// <summary>None for a hit that does not count at all. The collider is the part of a large victim that was touched.</summary>
    public static PlayerHitResult? PlayerHitPlayer(PlayerObj AttackerP, PlayerObj TargetP, int nHitConfID, SkillStartSrcSt SkSSS, GameColliderBox? col_offbody, PlayerAttackBox? attbox) => null;
}
