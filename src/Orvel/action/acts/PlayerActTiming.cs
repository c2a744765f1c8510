namespace Orvel;

/// <summary>How fast time passes for one character: hit lags and ustates change it.</summary>
public sealed class PlayerActTiming(PlayerObj owner)
{
    /// <summary>The time scale that ustates give to acts outside passive states.</summary>
    public float fUstateTimeScaleA = 1;

    /// <summary>The time scale that ustates give to acts in passive states, such as being hurt.</summary>
    public float fUstateTimeScaleP = 1;
    public readonly PlayerObj mOwner = owner;

    /// <summary>The full length of the running hit lag in seconds; 0 if none runs.</summary>
    public float fHitLagDuration;
    public float fHitLagEllaps;
    public float fHitLagTimeScale;

    /// <summary>Seconds of the character's own time in the current step.</summary>
    public float fTimeDeltaOutput;
    public float fTimeScaleForEffectTemp;

    public float DeltaTime => fTimeDeltaOutput;
    public float CurFrameTimeScaleRecorded => fTimeScaleForEffectTemp;

    public float TimeScale =>
        fHitLagDuration > 0
            ? fHitLagTimeScale
            : MathF.Max(PlayerDef.IsPassiveState(mOwner.GetState()) ? fUstateTimeScaleP : fUstateTimeScaleA, 0);

    /// <summary>
    /// Advances the hit lag, and computes <see cref="DeltaTime"/>. Called once in a logic frame, before the act's step.
    /// </summary>
    public void Update(float fTime)
    {
        if (fHitLagDuration > 0)
        {
            fHitLagEllaps += fTime;
            if (fHitLagEllaps > fHitLagDuration)
                fHitLagDuration = fHitLagEllaps = 0;
        }
        fTimeScaleForEffectTemp = TimeScale;
        fTimeDeltaOutput = fTimeScaleForEffectTemp * fTime;
    }

    /// <summary>Called after the act's step. Makes the character's effects follow the act's own speed, too.</summary>
    public void AfterStateUpdate(float fActConfSpeed) => fTimeScaleForEffectTemp = TimeScale * fActConfSpeed;

    /// <summary>
    /// Starts a hit lag; it replaces one that still runs. A time scale below 0 plays the act backwards.
    /// </summary>
    public void SetHitLag(float fTime, float fTimeScale)
    {
        fHitLagDuration = fTime;
        fHitLagEllaps = 0;
        fHitLagTimeScale = fTimeScale;
    }

    public void GetCurHitLagStatus(out float fTime, out float fTimeScale)
    {
        fTime = fHitLagDuration;
        fTimeScale = fHitLagTimeScale;
    }
}
