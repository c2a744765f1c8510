/*
 * Runs one state of a weapon on a frame clock of its own. WeaponObj.SetState calls Start, which
 * resets the clock and sets up the clip. Each DoUpdate then moves the clock on, poses the clip and
 * fires the events whose frames were just passed. WeaponObj steps it only while no living
 * character holds the weapon. The same object serves each entry into the state, so Start has to
 * clear what the last run left.
 */
namespace Orvel;

/// <summary>A state of a weapon: plays a clip, and fires each event when its frame has come.</summary>
public abstract class WeaponState(WeaponObj owner, WeaponActStateConf conf)
{
    public readonly WeaponObj mOwner = owner;
    public readonly WeaponActStateConf mConf = conf;

    /// <summary>What <see cref="fCurFrame"/> was before the last step.</summary>
    public float fLastFrame;

    /// <summary>Act frames since the state began.</summary>
    public float fCurFrame;

    /// <summary>Seconds since the state began.</summary>
    public float fAnmTime;

    ClipPlayer? Player =>
        mOwner.mModel is { } model && model.IsAlive() && model.anmMain.IsAlive() ? model.anmMain : null;

    public virtual void Start()
    {
        fLastFrame = 0;
        fCurFrame = 0;
        fAnmTime = 0;
        if (Player is not { } player)
            return;

        player.Active = !string.IsNullOrEmpty(mConf.anm.sAnm);
        if (player.Active)
        {
            // Asks the model for the clip only if the player does not have it yet, so entering the
            // state again skips this.
            if (player.Find(mConf.anm.sAnm!) == null)
                mOwner.mModel!.PrepareAnimationClip(mConf.anm.sAnm!);
            player.Play(mConf.anm.sAnm);
        }
        else
        {
            // With no clip to pose the node, an offset left by an earlier state's clip would
            // otherwise remain.
            player.Node.LocalPosition = default;
            player.Node.LocalRotation = Quaternion.Identity;
        }
    }

    public virtual void DoUpdate(float f)
    {
        // Has to come before the clock moves, because the two values bound the span that IsNow
        // tests.
        fLastFrame = fCurFrame;
        fCurFrame += PlayerDef.PLAYER_ANM_FPS * f;
        _UpdateAnm(f);
        foreach (var shoot in mConf.lstShoot)
            if (IsNow(shoot.frame))
                Shoot(shoot);
        foreach (var shake in mConf.lstCamShake)
            if (IsNow(shake.frame))
                CamShakeMgr.Instance.AddCamShake(shake.conf.vShakeDir, shake.conf.fShakeDuration, mOwner.GetPos());
        foreach (var audio in mConf.lstAudio)
            if (IsNow(audio.frame))
                Play(audio);
        foreach (var effect in mConf.lstEff)
            if (IsNow(effect.frame))
                mOwner.Battle?.SpawnPubEffect(effect.eff, mOwner.GetPos(), 0);
        // Comes last, so a script that changes the weapon's state does so after this step's other
        // events have fired.
        foreach (var call in mConf.lstCall)
            if (IsNow(call.frame))
                mOwner.CallScript(call.sModule, call.sFunction, call.fps);
    }

    public virtual void OnStateEnd() => mOwner.SetState(WeaponDef.STATE_IDLE);

    public virtual void _UpdateAnm(float f)
    {
        fAnmTime += f;
        if (string.IsNullOrEmpty(mConf.anm.sAnm) || Player?.Find(mConf.anm.sAnm) is not { } state)
            return;

        state.On = true;
        // At speed 0 the clip does not run by itself; its time is set from fAnmTime, which keeps
        // it in step with the event clock.
        state.Speed = 0;
        state.Time = fAnmTime;
    }

    /// <summary>
    /// The lower bound is left out and the upper one included, so adjoining steps do not fire an
    /// event twice: a step from 3 to 5 fires frames 4 and 5, and the next one starts above 5.
    /// </summary>
    bool IsNow(float frame) => fLastFrame < frame && frame <= fCurFrame;

    void Shoot(WeaponActShootConf shoot)
    {
        var holder = mOwner.mOwner;
        // Turns a destroyed holder into null, so that the target lookup is skipped and the shot
        // starts without a shooter.
        if (!holder.IsAlive())
            holder = null;
        var target = holder?.mTargetMgr?.GetTarget();
        mOwner.Battle?.mShootMgr?.Fire(
            shoot.shoot,
            new()
            {
                mPlayer = holder,
                vInitPos = mOwner.TransformPoint(shoot.vOffset),
                vDir = mOwner.TransformDir(shoot.vDir),
                fDamageScale = 1,
                compTarget = target.IsAlive() ? target : null,
                mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(holder, null),
                fps = shoot.fps,
            }
        );
    }

    void Play(WeaponActAudioConf audio)
    {
        if (!ClientSettings.bSoundEffOn || string.IsNullOrEmpty(audio.ev))
            return;

        GameAudioMgr.Instance.Trigger(
            audio.ev,
            new GameAudioEventStartParams
            {
                str = audio.vol,
                bDistanceFade = true,
                vEmitPos = mOwner.GetPos(),
            },
            true
        );
    }
}
