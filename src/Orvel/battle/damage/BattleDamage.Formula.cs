namespace Orvel;

// How much damage a hit does.
public static partial class BattleDamage
{
    /// <summary>
    /// Damage is multiplied by a random factor from <see cref="LeastLuck"/> to <see cref="LeastLuck"/> plus this.
    /// </summary>
    const float LuckRange = 0.1f;
    const float LeastLuck = 0.95f;

    /// <summary>Rolls the <see cref="eBattlePlayerDamageType"/> of a hit.</summary>
    public static int _CalcDamageType(PlayerObj? AttackerP, PlayerObj TargetP, SkillItem? psk, PlayerHitPro hitpro) =>
        (int)RollDamageType(AttackerP, TargetP, psk, hitpro);

    static eBattlePlayerDamageType RollDamageType(
        PlayerObj? attacker,
        PlayerObj target,
        SkillItem? skill,
        PlayerHitPro hitpro
    )
    {
        bool isElemental = hitpro.mDamage.nTag != 0;
        if (isElemental || target.Battle is not { } battle)
            return eBattlePlayerDamageType.normal;
        if (attacker?.mAttr?.mBattleAttr is not { } offence || target.mAttr?.mBattleAttr is not { } defence)
            return eBattlePlayerDamageType.normal;

        float missRoll = Draw(battle, "DamMiss");
        if (missRoll <= defence.dodge)
            return eBattlePlayerDamageType.miss;

        var bonus = SlotBonus(attacker, skill?.skdetail_base);
        float critical = Math.Clamp(offence.crir - defence.crirres + (bonus?.fCriR ?? 0), 0, 1);
        float piercing = Math.Clamp(offence.desr - defence.desres, 0, 1);
        float both = critical * piercing;

        // One roll decides both chances, which are independent of each other.
        float roll = Draw(battle, "DamType");
        if (roll <= both)
            return eBattlePlayerDamageType.dcr;
        if (roll < critical)
            return eBattlePlayerDamageType.critical;
        if (roll < critical + piercing - both)
            return eBattlePlayerDamageType.des;
        return eBattlePlayerDamageType.normal;
    }

    /// <summary>Sets <see cref="PlayerHitResult.fDamage"/> and <see cref="PlayerHitResult.fDamageExtra"/>.</summary>
    public static void _CalcPlayerDamage(
        PlayerObj? AttackerP,
        PlayerObj TargetP,
        PlayerHitPro hitpro,
        SkillItem? psk,
        PlayerHitResult hit_res
    )
    {
        // Without an attacker the hit property's factor is the damage itself.
        float hitFactor = hitpro.mDamage.fAttackDamage;
        hit_res.fDamage = hitFactor;
        hit_res.fDamageExtra = 0;
        if (hitFactor == 0 || TargetP.Battle is not { } battle)
            return;
        if (AttackerP?.mAttr?.mBattleAttr is not { } offence || TargetP.mAttr?.mBattleAttr is not { } defence)
            return;

        var bonus = SlotBonus(AttackerP, psk?.skdetail);
        float damage = WithSkill(offence.atk - defence.def, psk) * hitFactor;
        if (hit_res.IsCritical)
            damage *= MathF.Max(offence.criv - defence.crivres + (bonus?.fCriV ?? 0), 0);
        damage = MathF.Max(AttackerP.GetLevel(), damage);
        damage *= DrawLuck(battle, "DamRand");

        float extraRate = offence.damaddr - defence.damresist + defence.damselfaddr_us + offence.damaddr_us;
        extraRate += bonus?.fDamR ?? 0;
        extraRate += SpecFlagBonus(AttackerP, hit_res.nSpecFlag);
        float extra = extraRate * damage;
        if (extra < 0)
        {
            damage = MathF.Max(damage + extra, 0); // however high the reductions are, a hit does not heal
            extra = 0;
        }

        hit_res.fDamage = MathF.Min(damage, DamageCap(TargetP, TargetP.mAttr));
        hit_res.fDamageExtra = extra;
    }

    static float WithSkill(float damage, SkillItem? skill)
    {
        if (skill?.skattr is not { } attr)
            return damage;

        damage = damage * attr.damrate + skill.GetSkillDamageAdd();
        if (skill.skdetail is { dam_ref: > 0 } detail)
            damage *= detail.dam_pve / detail.dam_ref;
        return damage;
    }

    static float DrawLuck(Battle battle, string purpose) => LeastLuck + LuckRange * Draw(battle, purpose);

    /// <summary>The bonus that the attacker's ustates give to the slot of this skill; null if there is none.</summary>
    static PlayerUstateAttrForSkc? SlotBonus(PlayerObj attacker, SkillDetailConf? skill)
    {
        if (skill == null || attacker.mUstateMgr?.mUstateAttr.arSkc is not { } bySlot)
            return null;

        return (uint)skill.skilltype < (uint)bySlot.Length ? bySlot[skill.skilltype] : null;
    }

    /// <summary>
    /// The fraction by which the attacker's ustates raise the damage of hits from behind, in the air and so on.
    /// </summary>
    static float SpecFlagBonus(PlayerObj attacker, int specFlags)
    {
        if (attacker.mUstateMgr?.mUstateAttr is not { } ustates)
            return 0;

        float sum = 0;
        for (int flag = (int)eHitResultSpecFlag.HitWhenAtt; flag < (int)eHitResultSpecFlag.count; flag++)
            if (GameUtils.TestBit(specFlags, flag))
                sum += ustates.arSpecFlagAddDam[flag];
        return sum;
    }

    /// <summary>
    /// The limit that the victim's ustates set for the damage of a hit. A projectile scales the damage only afterwards.
    /// Extra damage is not limited.
    /// </summary>
    static float DamageCap(PlayerObj target, PlayerAttr attr)
    {
        float share = target.mUstateMgr?.mUstateAttr.fBehitDamageClampMax ?? -1;
        return share >= 0 ? share * attr.GetMaxHp() : float.PositiveInfinity;
    }
}
