namespace Orvel;

// What acts, items, hits and scripts have a character do: projectiles, damage, sounds, lines and effects.
public partial class PlayerObj
{
    /// <summary>None outside a fight.</summary>
    public ShootObj? CreateShoot(int nShootIdx, Vector3 vStartPos, Vector3 vDir, object? oFps, float fDamScale)
    {
        if (ShootConfMgr.Instance().GetPro(mReplaceMgr.TransShoot(nShootIdx)) is not { } conf)
            return null;

        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        var skill = fps != null ? fps.Get("skill") as SkillItem : mBattleSkills?.mLastSkill;
        return Battle.Cur?.mShootMgr?.CreateShoot(
            new ShootCreateParam
            {
                mPlayer = this,
                mPro = conf,
                vInitPos = vStartPos,
                vDir = vDir,
                fDamageScale = fDamScale,
                compTarget = fps?.Get("target") as Component,
                mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(this, skill),
                fps = fps,
            }
        );
    }

    public void DestroyShootByIdx(int nShootIdx) =>
        Battle.Cur?.mShootMgr?.RemoveShootByPlayerAndShootIdx(this, nShootIdx);

    public virtual void TriggerBattleItemLogic(BattleUsableItemConfig? uconf)
    {
        if (uconf == null)
            return;

        if (uconf.shoot.nShootID != 0)
            CreateShoot(
                uconf.shoot.nShootID,
                TransformPoint(uconf.shoot.vOffset),
                TransformDir(uconf.shoot.vDir),
                null,
                1
            );
        foreach (var us in uconf.arUstate)
            mUstateMgr?.AddUstate(us.idx, us.dur, us.str, 1, null, null);
        if (!string.IsNullOrEmpty(uconf.sScriptCall))
            ScriptMgr.Instance.ScriptStaticCall(
                "BattleUsableItemTrigger." + uconf.sScriptCall,
                ScriptUtils.GetParams2(this, uconf.fpsScript)
            );
    }

    /// <summary>The one way for damage (below 0) and healing to reach the life. A shield takes damage first.</summary>
    public void DealDamage(float delta, int reason, object? subj)
    {
        if (delta < 0 && mUstateMgr != null && mUstateMgr.mUstateAttr.fShield > 0)
        {
            mUstateMgr.ChangeShieldBy(delta, out float taken);
            delta -= taken;
            if (delta > -0.01f)
                return;
        }
        ChangeHP(delta, reason, subj);
    }

    /// <summary>Whoever calls it looks whether the character is dead.</summary>
    public void ChangeHP(float delta, int reason, object? subj)
    {
        if (mAttr == null)
            return;

        mAttr.ChangeHPBy(delta);
        if (BattleLog.bEnableSyncLog)
            BattleLog.LogHPChg(GetID(), GetHP(), delta);
    }

    public void PlayActAudio(PlayerActAudio actaudio)
    {
        if (!ClientSettings.bSoundEffOn || !bEnableSound)
            return;

        var audio = GameAudioMgr.Instance;
        if (!string.IsNullOrEmpty(actaudio.tag))
        {
            if (actaudio.tagreset == 2 && audio.FindByTag(actaudio.tag)?.CheckRelease() == false)
                return;

            if (actaudio.tagreset == 1)
                audio.InterruptByTag(actaudio.tag, true, false);
        }
        audio.Trigger(
            actaudio.ev,
            new GameAudioEventStartParams
            {
                str = actaudio.vol,
                caller = GetID(),
                tag = actaudio.tag,
                bDistanceFade = GetVar("IsGUI") == null,
                vEmitPos = GetPos(),
            },
            true
        );
    }

    /// <summary>For good.</summary>
    public void CloseAudioPlayer() => bEnableSound = false;

    public virtual string GetBehitAudioEvent() => "";

    public void ActScriptCall(PlayerActScriptCallConf scc, out object? ret)
    {
        if (scc.sModule == "pub")
            ScriptMgr.Instance.ScriptStaticCall(scc.func_path_prealloc, ScriptUtils.GetParams2(this, scc.fps), out ret);
        else
            ret = ScriptCallMember(scc.sFunction, ScriptUtils.GetParams1(scc.fps)) is [var first, ..] ? first : null;
    }

    public void ShowDialogText(string s, float tm, int tp)
    {
        string text = DirectTranslationMgr.Find(s);
        if (mInfoBoard.IsAlive())
            mInfoBoard.ShowDlg(text, tm, tp);
    }

    public void ChangeBornEffect(string sBornEff)
    {
        if (PlayerBornEffectConfMgr.Instance.GetBornEffConf(sBornEff) is { } conf)
            Node.Get<PlayerBornEffect>()?.StartEffect(conf);
        else
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "BornEff not found:" + sBornEff);
    }

    public EfObj? StartActEffectWParams(string sEff, object? oFps) =>
        mActEffectMgr.IsAlive() ? mActEffectMgr.StartActEffectWParams(sEff, oFps) : null;

    /// <summary>For scripts: an effect in place of the shadow.</summary>
    public void ReplaceShadow(string sRes, bool bHideOriginal)
    {
        if (!mShadow.IsAlive())
            return;

        Engine.Destroy(goShadowEffect);
        goShadowEffect = Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(sRes, false), mShadow.Node);
        if (goShadowEffect != null)
        {
            goShadowEffect.LocalPosition = default;
            goShadowEffect.LocalScale = Vector3.One;
        }
        if (goOriShadow.IsAlive())
            goOriShadow.Active = !bHideOriginal;
    }

    /// <summary>A shake that still runs goes on.</summary>
    public void ShakeBody(float fDuration, float x, float y, float interval)
    {
        if (Node.Get<PlayerShake>() != null)
            return;

        var shake = Node.Add<PlayerShake>();
        (shake.fDuration, shake.fInterval, shake.vShakeMag, shake.trTarget) = (
            fDuration,
            interval,
            new(x, y),
            Node.Find("v/model")
        );
    }
}
