namespace Orvel;

/// <summary>The hit lag of a projectile: after a hit it is slower for a moment.</summary>
public sealed class ShootTimeCtrl
{
    /// <summary>In seconds; 0 for none.</summary>
    public float fHitLagDuration;
    public float fHitLagEllaps;
    public float fHitLagTimeScale;

    /// <summary>How long the last step was in the projectile's own time.</summary>
    public float m_TimeDeltaOutput;

    public float TimeScale => fHitLagDuration > 0 ? fHitLagTimeScale : 1;

    public void SetHitLag(float fDur, float fScale)
    {
        fHitLagDuration = fDur;
        fHitLagEllaps = 0;
        fHitLagTimeScale = fScale;
    }

    public void GetCurHitLagStatus(out float fDur, out float fScale)
    {
        fDur = fHitLagDuration;
        fScale = fHitLagTimeScale;
    }

    /// <summary>Advances the hit lag by one step. The step in which it ends is not slowed.</summary>
    public void Update(float dt)
    {
        if (fHitLagDuration > 0)
        {
            fHitLagEllaps += dt;
            if (fHitLagEllaps > fHitLagDuration)
                fHitLagDuration = fHitLagEllaps = 0;
        }
        m_TimeDeltaOutput = TimeScale * dt;
    }
}
