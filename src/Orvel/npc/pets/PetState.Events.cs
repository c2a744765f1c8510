/*
 * Carries out the timed events of a pet's state, such as projectiles, sounds, effects, script
 * calls and switches. DoUpdate advances the frame counters and then calls _ProcEvents, which
 * copies them and runs one method for each kind of event against the lists in mConf. State
 * switches run last, when the other events of the step have already happened.
 */
namespace Orvel;

// The events of a state. Each happens in the step that reaches its frame. A switch or a shake at frame 0 never happens.
// The step that ends the state has no events.
public partial class PetState
{
    // The frames before and after this step. They are copied because an event may restart the state, which resets the
    // original values; the events after it must still happen.
    float from;
    float to;

    /// <summary>
    /// Leaves out the start and includes the end, so that consecutive steps neither skip nor repeat
    /// a frame: a step from 4 to 6 takes 5 and 6, while 4 belonged to the step before.
    /// </summary>
    bool Comes(float frame) => from < frame && frame <= to;

    bool HasItemAndOwner => mOwner.mItem != null && mOwner.mOwner.IsAlive();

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
        foreach (var shot in mConf.lstShoot)
            if (Comes(shot.frame))
                Shoot(shot);
    }

    void Shoot(in PetShootConf conf)
    {
        // An owner that is not alive is passed on as null, so the shot is still fired, but without
        // a target.
        var owner = mOwner.mOwner.IsAlive() ? mOwner.mOwner : null;
        mOwner.Battle?.mShootMgr?.Fire(
            conf.shoot,
            new()
            {
                mPlayer = owner,
                vInitPos = mOwner.TransformPoint(conf.vOffset),
                vDir = mOwner.TransformDir(conf.vDir),
                fDamageScale = 1,
                compTarget = owner?.mTargetMgr?.GetTarget(),
                mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(owner, mOwner.mItem),
                fps = conf.fps,
            }
        );
    }

    void _ProcCamShake()
    {
        foreach (var shake in mConf.lstCamShake)
            if (Comes(shake.frame))
                CamShakeMgr.Instance.AddCamShake(shake.conf.vShakeDir, shake.conf.fShakeDuration, mOwner.GetPos());
    }

    void _ProcHide()
    {
        foreach (var hide in mConf.lstHide)
        {
            bool within = hide.fStartFrame <= to && to < hide.fEndFrame;
            // Catches an interval that lies inside one long step: with from 2 and to 8, hiding
            // from 4 to 6 is not within, yet it hides the pet for this step.
            bool passed = from < hide.fStartFrame && to >= hide.fEndFrame;
            // Only set here and not cleared, so an entry that does not apply cannot cancel one
            // that does.
            if (within || passed)
                mOwner.mStateAttr.bHide = true;
        }
    }

    void _ProcAudio()
    {
        if (!ClientSettings.bSoundEffOn)
            return;

        foreach (var audio in mConf.lstAudio)
            if (Comes(audio.frame))
                GameAudioMgr.Instance.Trigger(audio.ev, audio.vol, 0, "", true, mOwner.GetPos(), true);
    }

    void _ProcEffect()
    {
        if (mOwner.Battle == null)
            return;

        foreach (var effect in mConf.lstEff)
            if (Comes(effect.frame))
                mOwner.SpawnEffect(effect.eff, effect.sBindBone);
    }

    void _ProcSkUstate()
    {
        if (mOwner.Battle == null || !HasItemAndOwner)
            return;

        foreach (var entry in mConf.lstSkUstate)
            if (Comes(entry.frame))
                GiveUstate(mOwner.mOwner!, mOwner.mItem!, entry.nIndex);
    }

    static void GiveUstate(PlayerObj owner, SkillItem item, int index)
    {
        if (owner.mUstateMgr is not { } ustates || item.GetActUstate(index) is not { } given)
            return;
        if (RandomCached.InstInMode is not { } random)
            return;

        // Drawn after the lookups, so a missing manager or ustate makes no draw.
        float draw = random.value;
        BattleLog.LogDraw(draw, "PetUstate");
        // With prob 0.3, a draw of 0.2 goes on and 0.5 stops here; a draw equal to prob still
        // succeeds.
        if (draw > given.prob)
            return;

        ustates.AddUstate(
            new UstateStartParam(
                given.idx,
                given.dur,
                given.str,
                1,
                SkillStartSrcSt.CreateFromPlayerAndSkit(owner, item)
            )
        );
    }

    void _ProcScriptCall()
    {
        if (!HasItemAndOwner)
            return;

        foreach (var call in mConf.lstCall)
            if (Comes(call.frame))
                mOwner.CallScript(call.sModule, call.sFunction, call.fps);
    }

    /// <summary>Carries out every switch that is due, so the last one decides.</summary>
    void _ProcStateSwitch()
    {
        if (!HasItemAndOwner)
            return;

        foreach (var change in mConf.lstStateSwitch)
        {
            if (!Comes(change.frame))
                continue;

            // The switch comes before its script call, so this entry cannot overwrite a state that
            // the script sets.
            mOwner.SetState(change.nDestState);
            if (change.sFunction != "")
                mOwner.CallScript(change.sModule, change.sFunction, change.fps);
        }
    }
}
