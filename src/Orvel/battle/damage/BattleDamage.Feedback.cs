namespace Orvel;

// What follows a hit: notifications, effects and sounds, the HUD and the statistics, rebound and HP steal.
public static partial class BattleDamage
{
    /// <summary>Seconds between two jerks of a shaken body.</summary>
    const float ShakeInterval = 0.01f;

    /// <summary>Rebound and HP steal are skipped if they come to no more HP than this.</summary>
    const float NegligibleHP = 1;

    /// <summary>In metres a second along x. A received slip that is no faster is skipped.</summary>
    const float MinReceivedSlip = 0.1f;

    /// <summary>
    /// Called after the victim's reaction to a hit. Notifies both characters, lets the victim die if it has no HP left,
    /// shows and counts the hit, and handles rebound and HP steal.
    /// </summary>
    public static bool PostProcPlayerDamage(PlayerHitResult result)
    {
        if (result.plTarget is not { } target)
            return false;

        var attacker = result.plAttacker;
        target.NotifyBeHit(result);
        attacker?.NotifyHitOther(result);
        if (target.IsHPZero)
            target.OnHPZero(true);

        if (!result.bNoHitEffect && result.HitProSub != null)
            ProcHitEffect_Player(result);
        if (result.HitPro is { } hitpro)
        {
            if (!result.bNoHitAudio)
                ProcHitAudio(attacker, target, hitpro);
            if (attacker?.IsSelf() == true)
                ProcHitVibrate(attacker, target, hitpro);
        }
        if (attacker?.GetTimeLine()?.GetAttackBox_Simple()?.mHitShakeConf is { } shake)
            _ProcPlayerHitShake(attacker, target, shake);

        ShowAndCount(result, target);
        _ProcDamageReboundAndHPSteal(result);
        return true;
    }

    static void ShowAndCount(PlayerHitResult result, PlayerObj target)
    {
        if (target.mAttr is { bNoUIHitNumber: false } && Battle.UI.IsAlive())
            Battle.UI.ShowHitResult(result);
        if (result.plAttacker is { } attacker)
            result.Battle?.mStatistics?.OnPlayerDamage(attacker, target, result);
    }

    /// <summary>Starts the hit property's effects, camera shake and slow motion.</summary>
    public static void ProcHitEffect_Player(PlayerHitResult result)
    {
        if (result.Battle is not { } battle || result.plTarget is not { } target)
            return;
        if (result.HitPro?.mEffect is not { } effect)
            return;

        if (!string.IsNullOrEmpty(result.sHitEffectOverride))
            battle.mHitEffMgr?.AddHitEffectSimple(result.sHitEffectOverride, target);
        else
            foreach (var conf in effect.arEffObj)
                battle.mHitEffMgr?.AddHitEffect_Player(conf, result);

        if (effect.mCamShake is { } shake)
        {
            bool selfTakesPart = result.plAttacker?.IsSelf() == true || target.IsSelf();
            if (selfTakesPart || shake.nHideFromOther < 1)
                CamShakeMgr.Instance.AddCamShake(shake.vShakeDir, shake.fShakeDuration, target.GetPos());
        }
        if (effect.mSlowMotion is { } slow)
            battle.mSlowMotion.SetSlowMotionSimple(slow.fDurationSec, slow.fSlowRate, slow.bSmoothFade);
    }

    /// <summary>Plays the sound of the hit, and the one that the victim makes when it is hit.</summary>
    public static void ProcHitAudio(PlayerObj? AttackerP, PlayerObj TargP, PlayerHitPro hitpro)
    {
        PlayAt(TargP, hitpro.mEffect.audio_ev, hitpro.mEffect.audio_vol);
        PlayAt(TargP, TargP.GetBehitAudioEvent(), volume: 1);
    }

    static void PlayAt(PlayerObj character, string audioEvent, float volume)
    {
        if (audioEvent == "")
            return;

        var start = new GameAudioEventStartParams
        {
            str = volume,
            tag = "",
            bDistanceFade = true,
            vEmitPos = character.GetPos(),
        };
        GameAudioMgr.Instance.Trigger(audioEvent, start, true);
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

    /// <summary>
    /// The victim's ustates can return a fraction of the damage to the attacker, and the attacker's own can give him a
    /// fraction of it as HP.
    /// </summary>
    public static void _ProcDamageReboundAndHPSteal(PlayerHitResult result)
    {
        if (result.plAttacker is not { mUstateMgr: { } attackerUstates } attacker)
            return;
        if (result.plTarget?.mUstateMgr is not { } victimUstates)
            return;

        ChangeAttackerHP(-victimUstates.mUstateAttr.fDamRebound * result.fDamage, DamageReason.Rebound);
        ChangeAttackerHP(attackerUstates.mUstateAttr.fHPSteal * result.fDamage, DamageReason.HPSteal);

        void ChangeAttackerHP(float delta, int reason)
        {
            if (MathF.Abs(delta) <= NegligibleHP)
                return;

            // A projectile may land after its owner's death. He gains no HP then.
            if (delta > 0 && attacker.bAlreadyNotifyDead)
                return;

            attacker.DealDamage(delta, reason, result);
            if (Battle.UI.IsAlive())
                Battle.UI.ShowHitNumOnly(attacker, delta);
        }
    }

    /// <summary>
    /// Handles a hit that another client has computed. The damage and the victim's hurt act are not part of this: they
    /// have to be received separately.
    /// </summary>
    public static void PostProcPlayerDamage_Sync(PlayerHitResult result)
    {
        var attacker = result.plAttacker;
        var target = result.plTarget;
        target?.NotifyBeHit(result);
        attacker?.NotifyHitOther(result);
        if (target != null)
        {
            if (target.mModel.IsAlive() && target.mModel.trHitEffectBind.IsAlive())
                ProcHitEffect_Player(result);
            ShowAndCount(result, target);
            StartReceivedSlip(target, result.vTargSlip, result.nTargSlipF);
            StartHitLag(target, result.fTargHitLagDur, result.fTargHitLagRate);
        }
        if (attacker != null)
        {
            StartReceivedSlip(attacker, result.vAttSlip, result.nAttSlipF);
            StartHitLag(attacker, result.fAttHitLagDur, result.fAttHitLagRate);
        }
        if (target is { IsHPZero: true })
            target.OnHPZero(true);
        _ProcDamageReboundAndHPSteal(result);
    }

    static void StartReceivedSlip(PlayerObj character, Vector3 slip, int frames)
    {
        if (MathF.Abs(slip.X) > MinReceivedSlip)
            character.GetTimeLine()?.SetHitSlip(slip, frames);
    }
}
