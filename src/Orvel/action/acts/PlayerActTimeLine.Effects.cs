namespace Orvel;

// What an act shows and sounds like.
public sealed partial class PlayerActTimeLine
{
    /// <summary>A radius, in metres.</summary>
    const float WholeStage = 9999;

    /// <summary>Shorter durations, in seconds, leave an effect its own life span.</summary>
    const float LeastLife = 0.01f;

    bool _Seen(int nHideFromOther) => Ustate.CheckViewTargetTypeOK(nHideFromOther, mPlayer);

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

    void _ProcEffect()
    {
        foreach (var conf in Act.arEffectConf)
            if (Step.HasBeforeCur(conf.fFrame))
                _SetLife(_StartActEffect(conf), conf.fOverrideDuration);
        foreach (var conf in Act.arMEffectConf)
            if (Step.HasBeforeCur(conf.fFrame) && conf.sEffectPrefab != "" && _Seen(conf.nHideFromOther))
                _SetLife(mPlayer.mActEffectMgr?.StartMtrlEff(conf.sEffectPrefab), conf.fOverrideDuration);
        foreach (var conf in Act.arSceneEffectConf)
            if (Step.HasBeforeCur(conf.fFrame) && conf.sEffectPrefab != "")
                _StartSceneEffect(conf);
        _ProcScreen();
        foreach (var conf in Act.arEffEvBroadCastConf)
            if (Step.HasAfterLast(conf.fFrame))
                Battle.Cur?.mEffEventBroadCast?.TriggerEffEventBroadCast(
                    conf.sEvent,
                    mPlayer.TransformPoint(conf.vOffset),
                    mPlayer.GetFaceVector(),
                    conf.sParam
                );
        foreach (var conf in Act.arAudio)
            if (Step.HasBeforeCur(conf.fFrame))
                mPlayer.PlayActAudio(conf);
        _ProcCamera();
        foreach (var ghost in Act.arGhostConf)
            if (Step.HasAfterLast(ghost.fFrame))
                mPlayer.mGhostMgr?.PlayCustom(ghost.gsp);
        foreach (var hide in Act.arHideOthers)
            if (Step.HasBeforeCur(hide.fFrame) && mPlayer.IsSelf())
                _HideOthers(hide.fDuration);
    }

    void _ProcCamera()
    {
        foreach (var shake in Act.arCamShake)
            if (Step.HasAtEitherEnd(shake.fFrame) && _Seen(shake.conf.nHideFromOther))
                CamShakeMgr.Instance.AddCamShake(shake.conf.vShakeDir, shake.conf.fShakeDuration, mPlayer.GetPos());

        var slowMotion = GameContext.mCurGameMode?.mSlowMotion;
        foreach (var slow in Act.arSlowMotion)
            if (Step.HasAfterLast(slow.fFrame))
                slowMotion?.SetSlowMotionSimple(slow.conf.fDurationSec, slow.conf.fSlowRate, slow.conf.bSmoothFade);
    }

    void _HideOthers(float seconds)
    {
        const int others = (int)UstateAuroraTarget.allExceptSelf;
        Battle.Cur?.EmitAurora(mPlayer, mPlayer.GetPos(), others, UstateIds.Hidden, seconds, 1, WholeStage, 1);
    }

    void _StartSceneEffect(PlayerActSceneEffectConf conf)
    {
        var model = mPlayer.mModel.IsAlive() ? mPlayer.mModel : null;
        var at = conf.sBindName != "" ? model?.GetTagPointByName(conf.sBindName)?.Node : null;
        var place = at?.Position ?? mPlayer.GetPos();
        if (GameContext.mCurGameMode?.SpawnPubEffect(conf.sEffectPrefab, place, 0) is not { } spawned)
            return;

        if (spawned.Get<EfObj>() is { } effect)
        {
            effect.SetScale(conf.bFitScale && model != null ? model.EstimateModelHalfSize() : conf.fScale);
            _SetLife(effect, conf.fOverrideDuration);
        }
        if (conf.bTriggerFreeFly)
            spawned.Get<FreeFly>()?.Fly(spawned.Position, mPlayer._vLastSpeedVisual);
    }

    void _ProcScreen()
    {
        var screen = EfOverlayRoot.mCurRoot;
        foreach (var conf in Act.arScreenEffectConf)
        {
            if (!Step.HasBeforeCur(conf.fFrame) || conf.sEffectPrefab == "")
                continue;
            if (!screen.IsAlive() || !_Seen(conf.nHideFromOther))
                continue;
            if (screen.StartEffect(conf.sEffectPrefab) is not { } effect)
                continue;

            effect.fPlaySpeedFromActConf = conf.fPlaySpeed;
            _SetLife(effect, conf.fOverrideDuration);
        }
        foreach (var conf in Act.arScreenColorEffConf)
            if (Step.HasBeforeCur(conf.frame) && screen.IsAlive() && _Seen(conf.nHideFromOther))
                screen.mDefaultBG?.Play(conf.duration, conf.clStart, conf.clEnd);
        foreach (var conf in Act.arUIEffectConf)
            if (Step.HasBeforeCur(conf.fFrame) && conf.sFile != "" && _Seen(conf.nHideFromOther))
                _SetLife(Battle.UI?.StartPubUIEffect(conf.sFile, conf.sLayer), conf.fOverrideDuration);
    }
}
