namespace Orvel;

/// <summary>The one shake of the camera: it dies away evenly, and only a stronger one takes its place.</summary>
public sealed class CamShakeMgr : Singleton<CamShakeMgr>
{
    public Vector3 vShakeDirNormalized;
    public float fShakeMagnitute;
    public float fShakeDuration;

    /// <summary>Real seconds since the shake began; advanced by the client in each frame.</summary>
    public float fShakeCurTime;

    /// <summary>Starts a shake unless a stronger one runs, and broadcasts "CamShake" from the given place.</summary>
    public void AddCamShake(Vector3 vShake, float fDurationSec, Vector3 vSrcPosition)
    {
        float strength = vShake.Length();
        if (!(strength > _GetCurMagnitute()))
            return;

        vShakeDirNormalized = vShake / strength;
        fShakeMagnitute = strength;
        fShakeDuration = fDurationSec;
        fShakeCurTime = 0;
        Battle.Cur?.mEffEventBroadCast?.TriggerEffEventBroadCast("CamShake", vSrcPosition, default, strength);
    }

    internal void Stop() => fShakeDuration = 0;

    /// <summary>What is left of the shake's strength.</summary>
    public float _GetCurMagnitute() =>
        fShakeDuration <= 0 || fShakeCurTime > fShakeDuration
            ? 0
            : (fShakeDuration - fShakeCurTime) * fShakeMagnitute / fShakeDuration;

    /// <summary>How far the camera is off in this frame.</summary>
    public Vector3 GetShakeDelta()
    {
        float left = _GetCurMagnitute();
        return left > 0 ? vShakeDirNormalized * (left * Rng.Range(-1f, 1f)) : default;
    }
}
