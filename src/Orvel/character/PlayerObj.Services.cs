namespace Orvel;

// What acts, items, hits and scripts have a character do: projectiles, damage, sounds, lines and effects.
public partial class PlayerObj
{
    /// <summary>Damage that a shield lets through is ignored when it is less than this.</summary>
    const float LeastDamage = 0.01f;

    /// <summary>
    /// Values of <see cref="PlayerActAudio.tagreset"/>: what a new sound does if another one with the same tag is
    /// playing.
    /// </summary>
    const int SoundCutsOther = 1;
    const int SoundYieldsToOther = 2;

    /// <summary>Fires a projectile of this character.</summary>
    /// <param name="nShootIdx">Number of the configuration. <see cref="mReplaceMgr"/> may replace it.</param>
    /// <param name="vStartPos">In world space.</param>
    /// <param name="vDir">In world space.</param>
    /// <param name="oFps">
    /// May hold "skill" and "target". If null, the projectile belongs to the skill that was started last.
    /// </param>
    /// <param name="fDamScale">Factor on the projectile's damage.</param>
    /// <returns>Null if none was made, for instance outside a battle.</returns>
    public ShootObj? CreateShoot(int nShootIdx, Vector3 vStartPos, Vector3 vDir, object? oFps, float fDamScale)
    {
        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        var skill = fps != null ? fps.Get("skill") as SkillItem : mBattleSkills?.mLastSkill;
        return Battle?.mShootMgr?.Fire(
            nShootIdx,
            new()
            {
                mPlayer = this,
                vInitPos = vStartPos,
                vDir = vDir,
                fDamageScale = fDamScale,
                compTarget = fps?.Get("target") as Component,
                mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(this, skill),
                fps = fps,
            }
        );
    }

    /// <summary>
    /// Removes this character's projectiles of that configuration. If <see cref="mReplaceMgr"/> has replaced a
    /// projectile, pass the number of the replacement.
    /// </summary>
    public void DestroyShootByIdx(int nShootIdx) => Battle?.mShootMgr?.RemoveShootByPlayerAndShootIdx(this, nShootIdx);

    /// <summary>Applies a usable item: fires its projectile, adds its ustates, then calls its script.</summary>
    public virtual void TriggerBattleItemLogic(BattleUsableItemConfig? uconf)
    {
        if (uconf == null)
            return;

        var shoot = uconf.shoot;
        if (shoot.nShootID != 0)
            CreateShoot(shoot.nShootID, TransformPoint(shoot.vOffset), TransformDir(shoot.vDir), null, 1);
        foreach (var ustate in uconf.arUstate)
            mUstateMgr?.AddUstate(ustate.idx, ustate.dur, ustate.str, 1, null, null);
        if (string.IsNullOrEmpty(uconf.sScriptCall))
            return;

        string function = "BattleUsableItemTrigger." + uconf.sScriptCall;
        ScriptMgr.Instance.ScriptStaticCall(function, ScriptUtils.GetParams2(this, uconf.fpsScript));
    }

    /// <summary>As <see cref="ChangeHP"/>, but a shield takes damage first.</summary>
    public void DealDamage(float delta, int reason, object? subj)
    {
        if (delta < 0 && mUstateMgr is { mUstateAttr.fShield: > 0 })
        {
            mUstateMgr.ChangeShieldBy(delta, out float absorbed);
            delta -= absorbed;
            if (delta > -LeastDamage)
                return;
        }
        ChangeHP(delta, reason, subj);
    }

    /// <summary>
    /// Changes the HP. If none are left, the caller handles the death, or else a later logic frame does.
    /// </summary>
    /// <param name="delta">Below 0 is damage, above 0 healing.</param>
    /// <param name="reason">What kind of thing caused it; not read here.</param>
    /// <param name="subj">The hit or ustate that caused it; not read here.</param>
    public void ChangeHP(float delta, int reason, object? subj)
    {
        if (mAttr == null)
            return;

        mAttr.ChangeHPBy(delta);
        if (BattleLog.bEnableSyncLog)
            BattleLog.LogHPChg(GetID(), GetHP(), delta);
    }

    /// <summary>
    /// Plays a sound of an act at the character's position. The next change of state interrupts the sound, if it can be
    /// interrupted.
    /// </summary>
    public void PlayActAudio(PlayerActAudio actaudio)
    {
        if (!ClientSettings.bSoundEffOn || !bEnableSound)
            return;

        var audio = GameAudioMgr.Instance;
        if (!string.IsNullOrEmpty(actaudio.tag))
        {
            if (actaudio.tagreset == SoundYieldsToOther && audio.IsTagBusy(actaudio.tag))
                return;
            if (actaudio.tagreset == SoundCutsOther)
                audio.InterruptByTag(actaudio.tag, true, false);
        }
        var start = new GameAudioEventStartParams
        {
            str = actaudio.vol,
            caller = GetID(),
            tag = actaudio.tag,
            bDistanceFade = GetVar("IsGUI") == null,
            vEmitPos = GetPos(),
        };
        audio.Trigger(actaudio.ev, start, true);
    }

    /// <summary>Mutes the sounds of the character's acts from now on.</summary>
    public void CloseAudioPlayer() => bEnableSound = false;

    /// <summary>The sound event of this body being hit; empty for none.</summary>
    public virtual string GetBehitAudioEvent() => "";

    /// <summary>
    /// Makes an act's script call: to "RolePubAct" for the module "pub", else to the character's own Lua object.
    /// </summary>
    /// <param name="scc">The call as the act has it.</param>
    /// <param name="ret">Its first result; null without one.</param>
    public void ActScriptCall(PlayerActScriptCallConf scc, out object? ret)
    {
        if (scc.sModule == "pub")
            ScriptMgr.Instance.ScriptStaticCall(scc.func_path_prealloc, ScriptUtils.GetParams2(this, scc.fps), out ret);
        else
            ret = ScriptCallMember(scc.sFunction, ScriptUtils.GetParams1(scc.fps))?.FirstOrDefault();
    }

    /// <summary>Shows a line, translated, in the bubble over the head.</summary>
    /// <param name="s">The line.</param>
    /// <param name="tm">How long, in seconds.</param>
    /// <param name="tp">Which kind of bubble.</param>
    public void ShowDialogText(string s, float tm, int tp)
    {
        if (mInfoBoard.IsAlive())
            mInfoBoard.ShowDlg(DirectTranslationMgr.Find(s), tm, tp);
    }

    /// <summary>Replaces the born effect that is playing; does nothing if none is.</summary>
    public void ChangeBornEffect(string sBornEff)
    {
        if (PlayerBornEffectConfMgr.Instance.GetBornEffConf(sBornEff) is { } conf)
            Node.Get<PlayerBornEffect>()?.StartEffect(conf);
        else
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "BornEff not found:" + sBornEff);
    }

    /// <summary>
    /// Starts an effect on the character. Null if none was started, and also if the effect is not an
    /// <see cref="EfAct"/>.
    /// </summary>
    public EfObj? StartActEffectWParams(string sEff, object? oFps) =>
        mActEffectMgr.IsAlive() ? mActEffectMgr.StartActEffectWParams(sEff, oFps) : null;

    /// <summary>Puts an effect on the ground below the character, in place of the one put there before.</summary>
    /// <param name="sRes">The name of the effect. If it is unknown, there is no effect.</param>
    /// <param name="bHideOriginal">False shows the plain shadow as well.</param>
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

    /// <summary>Shakes the model; does nothing while it is still shaking.</summary>
    /// <param name="fDuration">In seconds.</param>
    /// <param name="x">How far to the sides, in metres.</param>
    /// <param name="y">How far forward and back, in metres.</param>
    /// <param name="interval">Seconds between two swings.</param>
    public void ShakeBody(float fDuration, float x, float y, float interval)
    {
        if (Node.Get<PlayerShake>() != null)
            return;

        var shake = Node.Add<PlayerShake>();
        shake.fDuration = fDuration;
        shake.fInterval = interval;
        shake.vShakeMag = new(x, y);
        shake.trTarget = Node.Find("v/model");
    }
}
