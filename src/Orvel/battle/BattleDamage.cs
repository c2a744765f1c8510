namespace Orvel;

/// <summary>Resolves every hit on a character: whether it counts, what it does, and how it is taken and shown.</summary>
public static partial class BattleDamage
{
    /// <summary>A hit of an act without a box, as a wall or a grab deals it.</summary>
    public static PlayerHitResult? PlayerHitPlayer(PlayerObj? AttackerP, PlayerObj? TargetP, int nHitConfID, PlayerObj? SkSSS_caster, int SkSSS_nSkChain, SkillItem? SkSSS_skit, int SkSSS_nStartIdGen) =>
        PlayerHitPlayer(AttackerP, TargetP, nHitConfID, new() { caster = SkSSS_caster, nSkChain = SkSSS_nSkChain, skit = SkSSS_skit, nStartIdGen = SkSSS_nStartIdGen }, null, null);

    /// <summary>None for a hit that does not count at all. The collider is the part of a large victim that was touched.</summary>
    public static PlayerHitResult? PlayerHitPlayer(PlayerObj? AttackerP, PlayerObj? TargetP, int nHitConfID, SkillStartSrcSt SkSSS, GameColliderBox? col_offbody, PlayerAttackBox? attbox) => null;

    /// <summary>False for a hit that does not count.</summary>
    public static bool PlayerHitByShoot(ShootObj ShootSM, PlayerObj? TargetP, int nHitConfID, SkillStartSrcSt skss, Node? trHit, ShootAttackBox? attbox) => false;

    public static bool PrecalcCanHit(PlayerHitResult result) => false;
    public static void ProcHitUstate(PlayerHitPro hitpro, PlayerObj? AttackerP, PlayerObj? TargetP, SkillStartSrcSt SkSS, bool bIsPreProc, PlayerHitResult hit_res) { }
    public static bool PlayerHitPlayer_ProcResult(PlayerHitResult result) => false;
    public static bool PlayerHitByShoot_ProcResult(ShootObj ShootSM, PlayerObj? TargetP, PlayerHitResult result) => true;
    public static bool PostProcPlayerDamage(PlayerHitResult result) => false;
    public static void PostProcPlayerDamage_Sync(PlayerHitResult result) { }
    public static int _CalcHitResultStateParam(PlayerHitResult result) => 0;
    public static int _CalcDieStateParam(int st, PlayerHitResult result) => 0;
}
