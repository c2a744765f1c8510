namespace Orvel;

// What an act shows and sounds like.
public sealed partial class PlayerActTimeLine
{
    bool _Seen(int nHideFromOther) => Ustate.CheckViewTargetTypeOK(nHideFromOther, mPlayer);

    static void _SetLife(EfObj? effect, float duration)
    {
        if (effect != null && duration > 0.01f)
            effect.fLifeSpan = duration;
    }

    EfAct? _StartActEffect(PlayerActEffectConf conf)
    {
        if (
            conf.sEffectPrefab == ""
            || !_Seen(conf.nHideFromOther)
            || mPlayer.mActEffectMgr?.StartActEffect(conf) is not { } effect
        )
            return null;

        effect.nInteruptByHit = conf.nHitStop;
        if (conf.nBindPos >= 0)
            effect.ePositionMode = (eUpdatePositionMode)conf.nBindPos;
        return effect;
    }

    void _ProcEffect()
    {
        foreach (var conf in Act.arEffectConf)
            if (Passed(conf.fFrame))
                _SetLife(_StartActEffect(conf), conf.fOverrideDuration);
        foreach (var conf in Act.arMEffectConf)
            if (Passed(conf.fFrame) && conf.sEffectPrefab != "" && _Seen(conf.nHideFromOther))
                _SetLife(mPlayer.mActEffectMgr?.StartMtrlEff(conf.sEffectPrefab), conf.fOverrideDuration);
        foreach (var conf in Act.arSceneEffectConf)
            if (Passed(conf.fFrame) && conf.sEffectPrefab != "")
                _StartSceneEffect(conf);
        _ProcScreen();
        foreach (var conf in Act.arEffEvBroadCastConf)
            if (Reached(conf.fFrame))
                Battle.Cur?.mEffEventBroadCast?.TriggerEffEventBroadCast(
                    conf.sEvent,
                    mPlayer.TransformPoint(conf.vOffset),
                    mPlayer.GetFaceVector(),
                    conf.sParam
                );
        foreach (var conf in Act.arAudio)
            if (Passed(conf.fFrame))
                mPlayer.PlayActAudio(conf);
        foreach (var shake in Act.arCamShake)
            if (fLastFrame <= shake.fFrame && shake.fFrame <= fCurFrame && _Seen(shake.conf.nHideFromOther))
                CamShakeMgr.Instance.AddCamShake(shake.conf.vShakeDir, shake.conf.fShakeDuration, mPlayer.GetPos());
        foreach (var slow in Act.arSlowMotion)
            if (Reached(slow.fFrame))
                GameContext.mCurGameMode?.mSlowMotion.SetSlowMotionSimple(
                    slow.conf.fDurationSec,
                    slow.conf.fSlowRate,
                    slow.conf.bSmoothFade
                );
        foreach (var ghost in Act.arGhostConf)
            if (Reached(ghost.fFrame))
                mPlayer.mGhostMgr?.PlayCustom(ghost.gsp);
        foreach (var hide in Act.arHideOthers)
            if (Passed(hide.fFrame) && mPlayer.IsSelf())
                Battle.Cur?.EmitAurora(
                    mPlayer,
                    mPlayer.GetPos(),
                    (int)UstateAuroraTarget.allExceptSelf,
                    UstateHidden,
                    hide.fDuration,
                    1,
                    9999,
                    1
                );
    }

    /// <summary>The unit state of those whom somebody's act hides.</summary>
    const int UstateHidden = 5802;

    void _StartSceneEffect(PlayerActSceneEffectConf conf)
    {
        var model = mPlayer.mModel.IsAlive() ? mPlayer.mModel : null;
        var at = conf.sBindName != "" ? model?.GetTagPointByName(conf.sBindName)?.Node : null;
        if (
            GameContext.mCurGameMode?.SpawnPubEffect(conf.sEffectPrefab, at?.Position ?? mPlayer.GetPos(), 0)
            is not { } spawned
        )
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
            if (!Passed(conf.fFrame) || conf.sEffectPrefab == "" || !screen.IsAlive() || !_Seen(conf.nHideFromOther))
                continue;
            if (screen.StartEffect(conf.sEffectPrefab) is not { } effect)
                continue;

            effect.fPlaySpeedFromActConf = conf.fPlaySpeed;
            _SetLife(effect, conf.fOverrideDuration);
        }
        foreach (var conf in Act.arScreenColorEffConf)
            if (Passed(conf.frame) && screen.IsAlive() && _Seen(conf.nHideFromOther))
                screen.mDefaultBG?.Play(conf.duration, conf.clStart, conf.clEnd);
        foreach (var conf in Act.arUIEffectConf)
            if (Passed(conf.fFrame) && conf.sFile != "" && _Seen(conf.nHideFromOther))
                _SetLife(Battle.UI?.StartPubUIEffect(conf.sFile, conf.sLayer), conf.fOverrideDuration);
    }
}
