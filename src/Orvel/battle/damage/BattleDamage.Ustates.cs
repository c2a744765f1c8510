namespace Orvel;

// The ustates that a hit property gives, and the scripts and triggers that it calls.
public static partial class BattleDamage
{
    /// <summary>The Lua table of the functions that the acts of all roles share.</summary>
    const string SharedActScripts = "RolePubAct.";

    /// <summary>For scripts, which pass the source of the hit field by field.</summary>
    public static void ProcHitUstate(
        PlayerHitPro hitpro,
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        PlayerObj? SkSS_caster,
        int SkSS_nSkChain,
        SkillItem? SkSS_skit,
        int SkSS_nStartIdGen,
        bool bIsPreProc,
        PlayerHitResult hit_res
    )
    {
        var source = SkillSource(SkSS_caster, SkSS_nSkChain, SkSS_skit, SkSS_nStartIdGen);
        ProcHitUstate(hitpro, AttackerP, TargetP, source, bIsPreProc, hit_res);
    }

    /// <summary>
    /// Gives the ustates of a hit, and calls its scripts and triggers. There are two passes: one before the damage is
    /// computed (<paramref name="bIsPreProc"/>), and one after it was dealt. Each entry of the hit property belongs to
    /// one of them.
    /// </summary>
    public static void ProcHitUstate(
        PlayerHitPro hitpro,
        PlayerObj? AttackerP,
        PlayerObj? TargetP,
        SkillStartSrcSt SkSS,
        bool bIsPreProc,
        PlayerHitResult hit_res
    )
    {
        hit_res.sUstateTip = null;
        if (TargetP?.mUstateMgr is not { } victimUstates || TargetP.Battle is not { } battle)
            return;

        var pass = new UstatePass
        {
            IsPreProc = bIsPreProc,
            Armour = (int)TargetP.GetBatiLevel(),
            ArmourHeld = hit_res.BeHitType == eBattlePlayerBeHitType.bati,
            Source = SkSS,
            Random = battle.mRandCache,
        };
        AddVictimUstates(hitpro, victimUstates, pass);
        AddSkillUstates(hitpro, victimUstates, pass);
        if (!AttackerP.IsAlive() || AttackerP.mUstateMgr is not { } attackerUstates)
            return;

        AddAttackerUstates(hitpro, attackerUstates, pass);
        foreach (var call in hitpro.arCallScript)
            if (call.bPreProc == bIsPreProc)
                CallHitScript(call, AttackerP, TargetP, hit_res);
        foreach (var call in hitpro.arCallTrigger)
            if (call.bPreProc == bIsPreProc && call.nTriggerIdx != 0)
                FireHitTrigger(call, AttackerP, hit_res);
    }

    /// <summary>
    /// The data of one pass: the conditions for the entries of the hit property, and the source of the ustates that
    /// they give.
    /// </summary>
    readonly struct UstatePass
    {
        public required bool IsPreProc { get; init; }

        /// <summary>The victim's super armour ("bati") when the pass began.</summary>
        public required int Armour { get; init; }

        /// <summary>Whether the super armour has withstood this hit.</summary>
        public required bool ArmourHeld { get; init; }
        public required SkillStartSrcSt Source { get; init; }
        public required RandomCached Random { get; init; }

        public bool IsBlocked(int nNoBati) => ArmourHeld && nNoBati == 1;

        public UstateStartParam Start(int id, float duration, float strength, int stack) =>
            new(id, duration, strength, stack, Source);
    }

    static void AddVictimUstates(PlayerHitPro hitpro, UstateMgr victim, in UstatePass pass)
    {
        foreach (var conf in hitpro.arUstateHit)
        {
            bool blockedByArmour = pass.Armour >= conf.nMaxTargetBati || pass.IsBlocked(conf.nNoBati);
            if (conf.bPreProc != pass.IsPreProc || blockedByArmour)
                continue;

            if (pass.Random.Probability(conf.fProb))
                victim.AddUstate(pass.Start(conf.nID, conf.fDuration, conf.fStrength, conf.nStack));
        }
    }

    /// <summary>
    /// The hit property only gives an index. The ustate at that index, and its chance, come from the skill.
    /// </summary>
    static void AddSkillUstates(PlayerHitPro hitpro, UstateMgr victim, in UstatePass pass)
    {
        foreach (var conf in hitpro.arUstateSkHit)
        {
            bool blockedByArmour = pass.Armour >= conf.nMaxTargetBati || pass.IsBlocked(conf.nNoBati);
            if (conf.bPreProc != pass.IsPreProc || blockedByArmour)
                continue;
            if (pass.Source.skit?.GetHitUstate(conf.nIndex) is not { } ustate)
                continue;

            if (pass.Random.Probability(ustate.prob))
                victim.AddUstate(pass.Start(ustate.idx, ustate.dur, ustate.str, stack: 1));
        }
    }

    static void AddAttackerUstates(PlayerHitPro hitpro, UstateMgr attacker, in UstatePass pass)
    {
        foreach (var conf in hitpro.arUstateSelf)
        {
            if (conf.bPreProc != pass.IsPreProc || pass.IsBlocked(conf.nNoBati))
                continue;

            if (pass.Random.Probability(conf.fProb))
                attacker.AddUstate(pass.Start(conf.nID, conf.fDuration, conf.fStrength, stack: 1));
        }
    }

    static void CallHitScript(HitProCallScript call, PlayerObj attacker, PlayerObj target, PlayerHitResult result)
    {
        switch (call.sModule)
        {
            case "rolepub":
                CallWithVictim(SharedActScripts + call.sCall, target, result, call.fps);
                break;
            case "pub":
                CallWithVictim(call.sCall, target, result, call.fps);
                break;
            default:
                attacker.ScriptCallMember(call.sCall, ScriptUtils.GetParams2(result, call.fps));
                break;
        }
    }

    static void CallWithVictim(string function, PlayerObj target, PlayerHitResult result, FunctionParamSet? fps) =>
        ScriptMgr.Instance.ScriptStaticCall(function, ScriptUtils.GetParams3(target, result, fps));

    static void FireHitTrigger(HitProCallTrigger call, PlayerObj attacker, PlayerHitResult result)
    {
        if (attacker.mTriggerMgr?.FindNodeByIdxAttr(call.nTriggerIdx, call.nAttrType) is { } trigger)
            attacker.mTriggerMgr.TriggerTrigger(trigger, result);
    }
}
