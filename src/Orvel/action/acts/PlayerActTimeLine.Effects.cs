/*
 * Plays the visual and sound events of an act that fall due in one step. _ProcEffect is the entry:
 * it walks the event lists of the act, and leaves screen and camera events to _ProcScreen and
 * _ProcCamera. An event starts only if step.Has accepts it. Where its data has nHideFromOther,
 * _Seen must agree too, and an override of the duration goes through _SetLife after the start.
 * Managers, the model and the battle may be absent, and what depends on them is then skipped
 * without an error.
 */
namespace Orvel;

// What an act shows and sounds like.
public sealed partial class PlayerActTimeLine
{
    /// <summary>A radius, in metres.</summary>
    const float WholeStage = 9999;

    /// <summary>
    /// In seconds. A duration of this or less in the act data is ignored: the effect keeps its own life span.
    /// </summary>
    const float LeastLife = 0.01f;

    bool _Seen(int nHideFromOther) => Ustate.CheckViewTargetTypeOK(nHideFromOther, mPlayer);

    /// <summary>
    /// Accepts null, so that callers can pass on the result of a start that may have failed. A
    /// duration of 2 sets 2 seconds, while 0 or 0.01 changes nothing, as the comparison is strict.
    /// </summary>
    static void _SetLife(EfObj? effect, float duration)
    {
        if (effect != null && duration > LeastLife)
            effect.fLifeSpan = duration;
    }

    EfAct? _StartActEffect(PlayerActEffectConf conf)
    {
        if (conf.sEffectPrefab == "" || !_Seen(conf.nHideFromOther))
            return null;
        if (mPlayer.mActEffectMgr?.StartActEffect(conf) is not { } effect)
            return null;

        effect.nInteruptByHit = conf.nHitStop;
        return effect;
    }

    void _ProcEffect(PlayerActConf act, FrameStep step)
    {
        foreach (var conf in act.arEffectConf)
            if (step.Has(conf))
                _SetLife(_StartActEffect(conf), conf.fOverrideDuration);
        foreach (var conf in act.arMEffectConf)
            if (step.Has(conf) && conf.sEffectPrefab != "" && _Seen(conf.nHideFromOther))
                _SetLife(mPlayer.mActEffectMgr?.StartMtrlEff(conf.sEffectPrefab), conf.fOverrideDuration);
        foreach (var conf in act.arSceneEffectConf)
            if (step.Has(conf) && conf.sEffectPrefab != "")
                _StartSceneEffect(conf);
        _ProcScreen(act, step);
        foreach (var conf in act.arEffEvBroadCastConf)
            if (step.Has(conf))
                mPlayer.Battle?.mEffEventBroadCast?.TriggerEffEventBroadCast(
                    conf.sEvent,
                    mPlayer.TransformPoint(conf.vOffset),
                    mPlayer.GetFaceVector(),
                    conf.sParam
                );
        foreach (var conf in act.arAudio)
            if (step.Has(conf))
                mPlayer.PlayActAudio(conf);
        _ProcCamera(act, step);
        foreach (var ghost in act.arGhostConf)
            if (step.Has(ghost))
                mPlayer.mGhostMgr?.PlayCustom(ghost.gsp);
        foreach (var hide in act.arHideOthers)
            if (step.Has(hide) && mPlayer.IsSelf())
                _HideOthers(hide.fDuration);
    }

    void _ProcCamera(PlayerActConf act, FrameStep step)
    {
        foreach (var shake in act.arCamShake)
            if (step.Has(shake) && _Seen(shake.conf.nHideFromOther))
                CamShakeMgr.Instance.AddCamShake(shake.conf.vShakeDir, shake.conf.fShakeDuration, mPlayer.GetPos());

        var slowMotion = GameContext.mCurGameMode?.mSlowMotion;
        foreach (var slow in act.arSlowMotion)
            if (step.Has(slow))
                slowMotion?.SetSlowMotionSimple(slow.conf.fDurationSec, slow.conf.fSlowRate, slow.conf.bSmoothFade);
    }

    /// <summary>
    /// Works through the battle: an aurora at the character's position gives the Hidden ustate to
    /// all except the character, with a radius large enough to take in the stage.
    /// </summary>
    void _HideOthers(float seconds)
    {
        const int others = (int)UstateAuroraTarget.allExceptSelf;
        mPlayer.Battle?.EmitAurora(mPlayer, mPlayer.GetPos(), others, UstateIds.Hidden, seconds, 1, WholeStage, 1);
    }

    void _StartSceneEffect(PlayerActSceneEffectConf conf)
    {
        // A model that is no longer alive is treated as null, so that the tag lookup and the size
        // estimate below do not touch it.
        var model = mPlayer.mModel.IsAlive() ? mPlayer.mModel : null;
        var at = conf.sBindName != "" ? model?.GetTagPointByName(conf.sBindName)?.Node : null;
        // Falls back to the character's own position if there is no bind name, no live model or no
        // such tag.
        var place = at?.Position ?? mPlayer.GetPos();
        if (GameContext.mCurGameMode?.SpawnPubEffect(conf.sEffectPrefab, place, 0) is not { } spawned)
            return;

        if (spawned.Get<EfObj>() is { } effect)
        {
            // Fitting needs a live model to measure; without one, fScale applies even if bFitScale
            // is set.
            effect.SetScale(conf.bFitScale && model != null ? model.EstimateModelHalfSize() : conf.fScale);
            _SetLife(effect, conf.fOverrideDuration);
        }
        if (conf.bTriggerFreeFly)
            spawned.Get<FreeFly>()?.Fly(spawned.Position, mPlayer._vLastSpeedVisual);
    }

    void _ProcScreen(PlayerActConf act, FrameStep step)
    {
        // May be missing or dead, so the loops that use it test it themselves. An early return
        // here would also stop the UI effects at the end, which go through Battle.UI and do not
        // need it.
        var screen = EfOverlayRoot.mCurRoot;
        foreach (var conf in act.arScreenEffectConf)
        {
            if (!step.Has(conf) || conf.sEffectPrefab == "")
                continue;
            if (!screen.IsAlive() || !_Seen(conf.nHideFromOther))
                continue;
            if (screen.StartEffect(conf.sEffectPrefab) is not { } effect)
                continue;

            effect.mBattle = mPlayer.Battle;
            effect.fPlaySpeedFromActConf = conf.fPlaySpeed;
            _SetLife(effect, conf.fOverrideDuration);
        }
        foreach (var conf in act.arScreenColorEffConf)
            if (step.Has(conf) && screen.IsAlive() && _Seen(conf.nHideFromOther))
                screen.mDefaultBG?.Play(conf.duration, conf.clStart, conf.clEnd);
        foreach (var conf in act.arUIEffectConf)
            if (step.Has(conf) && conf.sFile != "" && _Seen(conf.nHideFromOther))
                _SetLife(Battle.UI?.StartPubUIEffect(conf.sFile, conf.sLayer), conf.fOverrideDuration);
    }
}
