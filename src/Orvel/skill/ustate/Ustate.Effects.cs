namespace Orvel;

// What a ustate shows and plays. Effects and sounds carry the ustate's id, so that the ustate can end them.
public sealed partial class Ustate
{
    /// <summary>An effect on the character, and the configuration that it was started from.</summary>
    public readonly record struct EffItem(EfObj efo, PlayerBindEffectConf conf);

    readonly List<EffItem> lstEfRef = [];
    readonly List<EfObj> materialEffects = [];

    long AudioCaller => GameAudioMgr.CallerKey(mPlayer.GetID(), GameAudioMgr.eCaller.ustate, idx);

    void _StartEffects()
    {
        foreach (var conf in mConfig.arEffect)
        {
            if (!CheckViewTargetTypeOK(conf.nHideFromOther, mPlayer))
                continue;
            if (SpawnEfObj(conf.sFile, conf.sBind, conf.sCasterBind, conf.bScaleFitRole) is { } effect)
                lstEfRef.Add(new(effect, conf));
        }
        if (mPlayer.mModel.IsAlive() && mPlayer.mActEffectMgr.IsAlive())
            foreach (var conf in mConfig.arMEffect)
            {
                if (mPlayer.mActEffectMgr.StartMtrlEff(conf.sFile) is not { } effect)
                    continue;

                _Mark(effect);
                materialEffects.Add(effect);
            }
        if (Battle.UI is { } ui && ui.IsAlive())
            foreach (var conf in mConfig.arUIEff)
                _Mark(ui.StartPubUIEffect(conf.sFile, conf.sLayer));
        if (!string.IsNullOrEmpty(mConfig.mAudio.ev))
            GameAudioMgr.Instance.Trigger(
                mConfig.mAudio.ev,
                mConfig.mAudio.vol,
                AudioCaller,
                "",
                true,
                mPlayer.GetPos(),
                true
            );
    }

    void _Mark(EfObj? effect)
    {
        if (!effect.IsAlive())
            return;

        effect.sEffTag = mConfig.sEffectTag;
        effect.mUpdateMode = eTimeUpdateMode.component;
    }

    /// <summary>
    /// Starts an effect at a point of the model, or on the character itself if the model lacks that point. At a point,
    /// the effect can also stretch to a point of the caster.
    /// </summary>
    public EfObj? SpawnEfObj(string eff, string bind, string casterbind, bool bScaleFitRole)
    {
        if (!mPlayer.mActEffectMgr.IsAlive())
            return null;

        var model = mPlayer.mModel.IsAlive() ? mPlayer.mModel : null;
        var point = model?.GetTagPointByName(bind);
        var link =
            casterbind != "" && Caster.IsAlive() && Caster.mModel.IsAlive()
                ? Caster.mModel.GetTagPointByName(casterbind)
                : null;
        try
        {
            var effect =
                point != null
                    ? mPlayer.mActEffectMgr.StartEffectWithPos(eff, point.Node.Position)
                    : mPlayer.mActEffectMgr.StartEffect(eff, null);
            if (!effect.IsAlive())
                return null;

            _Mark(effect);
            if (bScaleFitRole && model != null && ClientSettings.fUstateEffectRoleScaleRef > 0)
                effect.SetScale(model.EstimateModelHalfSize() / ClientSettings.fUstateEffectRoleScaleRef);
            if (point == null)
                return effect;

            var follow = effect.Node.Get<EfPersistBind>() ?? effect.Node.Add<EfPersistBind>();
            follow.trBind = point.Node;
            follow.trBind_Link = link?.Node;
            return effect;
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
            return null;
        }
    }

    /// <summary>
    /// Updates the effects of a running ustate. Also shows them again after a switch of heroes, which makes all effects
    /// of a character inactive.
    /// </summary>
    void _UpdateEffects()
    {
        foreach (var effect in materialEffects)
            if (_IsStillOwn(effect))
                effect.Node.Active = true;

        bool hidden = mOwner.mUstateAttr.bHideAll && mPlayer.mStateMgr is { mStateMgrBattleAttr.hideeffect: true };
        for (int i = 0; i < lstEfRef.Count; i++)
        {
            var (effect, conf) = lstEfRef[i];
            if (!_IsStillOwn(effect))
                continue;

            effect.Node.Active = !hidden;
            if (hidden)
                continue;

            if (conf.bAutoRotateToPlayerFace)
                effect.AutoTurnToFace(mPlayer.GetFace());
            if (effect.antMain.IsAlive())
                effect.antMain.Play(_PhaseOf(conf));
        }
    }

    /// <summary>
    /// Whether the effect still belongs to this ustate. An effect that has ended may be in use elsewhere by now.
    /// </summary>
    bool _IsStillOwn(EfObj effect) => effect.IsAlive() && effect.sEffTag == mConfig.sEffectTag && !effect.IsEnded();

    string _PhaseOf(PlayerBindEffectConf conf)
    {
        if (TimeEllapsed < conf.fEnterTime)
            return "Start";
        return TimeRemain < conf.fFadeOutTime ? "End" : "Loop";
    }

    void _StopEffects()
    {
        lstEfRef.Clear();
        materialEffects.Clear();
        if (mPlayer.mActEffectMgr.IsAlive())
            mPlayer.mActEffectMgr.StopEffectByWholeTag(mConfig.sEffectTag);
        if (mConfig.arUIEff.Length > 0 && Battle.UI is { } ui && ui.IsAlive())
            ui.StopPubUIEffByTag(mConfig.sEffectTag);
        if (!string.IsNullOrEmpty(mConfig.mAudio.ev))
            GameAudioMgr.Instance.InterruptByCaller(AudioCaller, false);
    }
}
