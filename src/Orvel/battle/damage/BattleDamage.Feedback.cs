namespace Orvel;

// Who is told of a hit, and what is seen, heard and felt of it.
public static partial class BattleDamage
{
    const float ShakeInterval = 0.01f;
    const float MinRate = 0.00001f;
    const int ReboundReason = 4;
    const int StealReason = 5;

    public static bool PostProcPlayerDamage(PlayerHitResult result)
    {
        if (result.plTarget is not { } target)
            return false;

        var (attacker, hitpro) = (result.plAttacker, result.HitPro);
        target.NotifyBeHit(result);
        attacker?.NotifyHitOther(result);
        if (target.IsHPZero)
            target.OnHPZero(true);
        if (!result.bNoHitEffect && result.HitProSub != null)
            ProcHitEffect_Player(result);
        if (hitpro != null)
        {
            if (!result.bNoHitAudio)
                ProcHitAudio(attacker, target, hitpro);
            if (attacker?.IsSelf() == true)
                ProcHitVibrate(attacker, target, hitpro);
        }
        if (attacker?.GetTimeLine()?.GetAttackBox_Simple()?.mHitShakeConf is { } shake)
            _ProcPlayerHitShake(attacker, target, shake);
        ShowNumber(result, target);
        if (attacker != null)
            Battle.Cur?.mStatistics?.OnPlayerDamage(attacker, target, result);
        _ProcDamageReboundAndHPSteal(result);
        return true;
    }

    static void ShowNumber(PlayerHitResult result, PlayerObj target)
    {
        if (target.mAttr is { bNoUIHitNumber: false } && Battle.UI is { } ui && ui.IsAlive())
            ui.ShowHitResult(result);
    }

    public static void ProcHitEffect_Player(PlayerHitResult result)
    {
        if (
            Battle.Cur is not { } battle
            || result.HitPro is not { mEffect: { } effect }
            || result.plTarget is not { } target
        )
            return;

        if (!string.IsNullOrEmpty(result.sHitEffectOverride))
            battle.mHitEffMgr?.AddHitEffectSimple(result.sHitEffectOverride, target);
        else
            foreach (var shown in effect.arEffObj)
                battle.mHitEffMgr?.AddHitEffect_Player(shown, result);
        if (
            effect.mCamShake is { } shake
            && (shake.nHideFromOther < 1 || result.plAttacker?.IsSelf() == true || target.IsSelf())
        )
            CamShakeMgr.Instance.AddCamShake(shake.vShakeDir, shake.fShakeDuration, target.GetPos());
        if (effect.mSlowMotion is { } slow)
            battle.mSlowMotion.SetSlowMotionSimple(slow.fDurationSec, slow.fSlowRate, slow.bSmoothFade);
    }

    public static void ProcHitAudio(PlayerObj? AttackerP, PlayerObj TargP, PlayerHitPro hitpro)
    {
        Sound(hitpro.mEffect.audio_ev, hitpro.mEffect.audio_vol, TargP);
        Sound(TargP.GetBehitAudioEvent(), 1, TargP);
    }

    static void Sound(string ev, float volume, PlayerObj at)
    {
        if (ev != "")
            GameAudioMgr.Instance.Trigger(
                ev,
                new GameAudioEventStartParams
                {
                    str = volume,
                    tag = "",
                    bDistanceFade = true,
                    vEmitPos = at.GetPos(),
                },
                true
            );
    }

    public static void ProcHitVibrate(PlayerObj? AttackerP, PlayerObj? TargP, PlayerHitPro hitpro)
    {
        if (hitpro.mEffect.nVibrate != 0)
            Vibration.TriggerType(hitpro.mEffect.nVibrate);
    }

    public static void _ProcPlayerHitShake(PlayerObj? AttackerP, PlayerObj TargetP, PlayerActHitShake shake)
    {
        if (shake.fDurationFrame > 0)
            TargetP.ShakeBody(shake.fDurationFrame / PlayerDef.PLAYER_ANM_FPS, shake.x, shake.y, ShakeInterval);
    }

    /// <summary>A part of the damage comes back to who has dealt it, as damage or as life.</summary>
    public static void _ProcDamageReboundAndHPSteal(PlayerHitResult result)
    {
        if (
            result.plAttacker is not { mUstateMgr: { mUstateAttr: { } own } } attacker
            || result.plTarget?.mUstateMgr is not { mUstateAttr: { } others }
        )
            return;

        Return(attacker, others.fDamRebound, result.fDamage, -1, ReboundReason, result);
        Return(attacker, own.fHPSteal, result.fDamage, 1, StealReason, result);
    }

    static void Return(PlayerObj attacker, float rate, float damage, int sign, int reason, PlayerHitResult result)
    {
        float amount = rate * damage;
        if (MathF.Abs(rate) < MinRate || MathF.Abs(amount) <= 1)
            return;

        attacker.DealDamage(sign * amount, reason, result);
        if (Battle.UI is { } ui && ui.IsAlive())
            ui.ShowHitNumOnly(attacker, amount);
    }

    /// <summary>Shows a hit that was computed elsewhere. Damage and reaction come from there, too.</summary>
    public static void PostProcPlayerDamage_Sync(PlayerHitResult result)
    {
        var (attacker, target) = (result.plAttacker, result.plTarget);
        target?.NotifyBeHit(result);
        attacker?.NotifyHitOther(result);
        if (target != null)
        {
            if (result.HitPro != null && target.mModel.IsAlive() && target.mModel.trHitEffectBind.IsAlive())
                ProcHitEffect_Player(result);
            ShowNumber(result, target);
            if (attacker != null)
                Battle.Cur?.mStatistics?.OnPlayerDamage(attacker, target, result);
            Take(target, result.vTargSlip, result.nTargSlipF, result.fTargHitLagDur, result.fTargHitLagRate);
        }
        if (attacker != null)
            Take(attacker, result.vAttSlip, result.nAttSlipF, result.fAttHitLagDur, result.fAttHitLagRate);
        if (target?.IsHPZero == true)
            target.OnHPZero(true);
        _ProcDamageReboundAndHPSteal(result);
    }

    static void Take(PlayerObj pl, Vector3 slip, int frames, float lag, float rate)
    {
        if (MathF.Abs(slip.X) > 0.1f)
            pl.GetTimeLine()?.SetHitSlip(slip, frames);
        if (lag > 0)
            pl.mActTiming?.SetHitLag(lag, rate);
    }

    // Things of the stage. Scripts may let them be hit; nothing here does.

    public static bool _CalculatePlayerHitSceneObjResult(
        PlayerObj AttackerP,
        SceneObj so,
        int nHitConfID,
        Vector3 vHitPos,
        out BattlePlayerHitSceneObjResult result
    )
    {
        result = default;
        if (!so.CanBeHitBy(AttackerP))
            return false;
        if (so.GetHP() <= 0 || so.mConf is not { HitConf: { bCanBeHit: true } hit } || Battle.Cur is not { } battle)
            return false;

        result.bMiss = Draw(battle, "SceneObjMiss") < hit.fMissProb;
        if (FindHitPro(AttackerP, nHitConfID) is not { } hitpro || AttackerP.mAttr?.mBattleAttr is not { } attr)
            return false;

        result.HitPro = hitpro;
        result.vHitPos = vHitPos;
        result.fDamage =
            (attr.atk + attr.atkdev) * hitpro.mDamage.fAttackDamage * (0.95f + 0.1f * Draw(battle, "SceneObjDam"));
        return true;
    }

    public static bool ProcPlayerHitSceneObjResult(PlayerObj pl, SceneObj so, BattlePlayerHitSceneObjResult result)
    {
        var told = new PlayerHitResult
        {
            AttackerSubject = pl,
            plAttacker = pl,
            HitPro = result.HitPro,
            fDamage = result.fDamage,
            vHitPos = result.vHitPos,
        };
        so.NotifyBeHit(pl, told);
        pl.NotifyHitSceneObj(so, told);
        if (
            pl.GetTimeLine()?.GetAttackBox_Simple()?.mHitLagConf is { } lag
            && lag.nTargetEnable != (int)PlayerActHitLagMode.Target
        )
            pl.mActTiming?.SetHitLag(lag.fDurationFrame / PlayerDef.PLAYER_ANM_FPS, lag.fTimeScale);
        return true;
    }
}
