namespace Orvel;

// What happens at a frame of a state. An event comes once, in the step that passes its frame.
public partial class PetState
{
    /// <summary>The frames of this step. An event may start the state anew, and those after it still belong to the step.</summary>
    float from;
    float to;

    bool Comes(float frame) => from < frame && frame <= to;

    void _ProcEvents()
    {
        from = fLastFrame;
        to = fCurFrame;
        _ProcShoot();
        _ProcCamShake();
        _ProcHide();
        _ProcAudio();
        _ProcEffect();
        _ProcSkUstate();
        _ProcScriptCall();
        _ProcStateSwitch();
    }

    void _ProcShoot()
    {
        for (int i = 0; i < mConf.lstShoot.Count; i++)
            if (Comes(mConf.lstShoot[i].frame))
                Shoot(mConf.lstShoot[i]);
    }

    void Shoot(in PetShootConf conf)
    {
        var owner = mOwner.mOwner.IsAlive() ? mOwner.mOwner : null;
        int id = owner?.mReplaceMgr.TransShoot(conf.shoot) ?? conf.shoot;
        if (Battle.Cur?.mShootMgr is not { } shoots || ShootConfMgr.Instance().GetPro(id) is not { } projectile)
            return;

        var target = owner?.mTargetMgr?.GetTarget();
        var fps = new FunctionParamSet();
        fps.MergeFrom(conf.fps);
        shoots.CreateShoot(
            new()
            {
                mPlayer = owner,
                mPro = projectile,
                vInitPos = mOwner.TransformPoint(conf.vOffset),
                vDir = mOwner.TransformDir(conf.vDir),
                fDamageScale = 1,
                compTarget = target,
                vTargetPos = target?.GetPos() ?? default,
                mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(owner, mOwner.mItem),
                fps = fps,
            }
        );
    }

    void _ProcCamShake()
    {
        for (int i = 0; i < mConf.lstCamShake.Count; i++)
            if (mConf.lstCamShake[i] is var shake && Comes(shake.frame))
                CamShakeMgr.Instance.AddCamShake(shake.conf.vShakeDir, shake.conf.fShakeDuration, mOwner.GetPos());
    }

    void _ProcHide()
    {
        for (int i = 0; i < mConf.lstHide.Count; i++)
        {
            var hide = mConf.lstHide[i];
            bool within = hide.fStartFrame <= to && to < hide.fEndFrame,
                passed = from < hide.fStartFrame && to >= hide.fEndFrame;
            if (within || passed)
                mOwner.mStateAttr.bHide = true;
        }
    }

    void _ProcAudio()
    {
        if (!ClientSettings.bSoundEffOn)
            return;

        for (int i = 0; i < mConf.lstAudio.Count; i++)
            if (mConf.lstAudio[i] is var audio && Comes(audio.frame))
                GameAudioMgr.Instance.Trigger(audio.ev, audio.vol, 0, "", true, mOwner.GetPos(), true);
    }

    void _ProcEffect()
    {
        if (Battle.Cur == null)
            return;

        for (int i = 0; i < mConf.lstEff.Count; i++)
            if (mConf.lstEff[i] is var effect && Comes(effect.frame))
                mOwner.SpawnEffect(effect.eff, effect.sBindBone);
    }

    void _ProcSkUstate()
    {
        if (
            Battle.Cur == null
            || mOwner.mItem is not { } item
            || !mOwner.mOwner.IsAlive()
            || mOwner.mOwner.mUstateMgr is not { } ustates
        )
            return;

        for (int i = 0; i < mConf.lstSkUstate.Count; i++)
        {
            if (
                !Comes(mConf.lstSkUstate[i].frame)
                || item.GetActUstate(mConf.lstSkUstate[i].nIndex) is not { } given
                || RandomCached.InstInMode is not { } random
            )
                continue;

            float draw = random.value;
            BattleLog.LogDraw(draw, "PetUstate");
            if (draw > given.prob)
                continue;

            ustates.AddUstate(
                new UstateStartParam
                {
                    nUstateID = given.idx,
                    fDuration = given.dur,
                    fStrengthInit = given.str,
                    nOverlap = 1,
                    nOverlapDelta = 1,
                    SkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(mOwner.mOwner, item),
                }
            );
        }
    }

    void _ProcScriptCall()
    {
        if (mOwner.mItem == null || !mOwner.mOwner.IsAlive())
            return;

        for (int i = 0; i < mConf.lstCall.Count; i++)
            if (mConf.lstCall[i] is var call && Comes(call.frame))
                mOwner.CallScript(call.sModule, call.sFunction, call.fps);
    }

    /// <summary>All that come are made, so the last one decides.</summary>
    void _ProcStateSwitch()
    {
        if (mOwner.mItem == null || !mOwner.mOwner.IsAlive())
            return;

        for (int i = 0; i < mConf.lstStateSwitch.Count; i++)
        {
            var change = mConf.lstStateSwitch[i];
            if (!Comes(change.frame))
                continue;

            mOwner.SetState(change.nDestState);
            if (change.sFunction != "")
                mOwner.CallScript(change.sModule, change.sFunction, change.fps);
        }
    }
}
