namespace Orvel;

/// <summary>
/// Plays the clip and the events of a <see cref="PetStateConf"/>. When the state ends, the pet stands again, unless a
/// derived class changes that.
/// </summary>
public partial class PetState(PetObj owner, PetStateConf conf)
{
    const float BlendTime = 0.2f;

    public readonly PetObj mOwner = owner;
    public readonly PetStateConf mConf = conf;
    public float fLastFrame;
    public float fCurFrame;

    /// <summary>Seconds of the clip so far.</summary>
    public float fAnmTime;

    ClipPlayer? Body =>
        mOwner.IsAlive() && mOwner.mModel.IsAlive() && mOwner.mModel.anmMain.IsAlive() ? mOwner.mModel.anmMain : null;

    public virtual void Start()
    {
        fLastFrame = fCurFrame = fAnmTime = 0;
        if (Body is not { } body)
            return;

        if (!string.IsNullOrEmpty(mConf.anm.sAnm))
            body.Blend(mConf.anm.sAnm, BlendTime);
        body.AutoPlay = false;
    }

    public virtual void DoUpdate(float dt)
    {
        fLastFrame = fCurFrame;
        fCurFrame += PlayerDef.PLAYER_ANM_FPS * dt;
        if (fCurFrame >= mConf.frame)
        {
            OnStateEnd();
            return;
        }
        _UpdateAnm(dt);
        _ProcEvents();
    }

    public virtual void OnStateEnd() => mOwner.SetState(PetObj.PET_STATE_IDLE);

    /// <summary>Advances the clip in the time of the battle; it does not run by itself.</summary>
    public virtual void _UpdateAnm(float dt)
    {
        if (Body is not { } body)
            return;

        fAnmTime += dt;
        if (string.IsNullOrEmpty(mConf.anm.sAnm) || body.Find(mConf.anm.sAnm) is not { } clip)
            return;

        if (!clip.On)
            clip.On = true;
        clip.Speed = 0;
        clip.Time = fAnmTime;
    }
}
