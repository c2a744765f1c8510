namespace Orvel;

/// <summary>
/// The shake of the camera. There is only one at a time: it fades evenly, and only a stronger one replaces it.
/// </summary>
public sealed class CamShakeMgr : Singleton<CamShakeMgr>
{
    public Vector3 vShakeDirNormalized;
    public float fShakeMagnitute;
    public float fShakeDuration;

    /// <summary>Real seconds since the shake began; advanced by the client in each frame.</summary>
    public float fShakeCurTime;

    /// <summary>
    /// Starts a shake, and broadcasts "CamShake" from its source. Does nothing while another shake is at least as
    /// strong.
    /// </summary>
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

    /// <summary>The present strength of the shake, which fades to 0.</summary>
    public float _GetCurMagnitute() =>
        fShakeDuration <= 0 || fShakeCurTime > fShakeDuration
            ? 0
            : (fShakeDuration - fShakeCurTime) * fShakeMagnitute / fShakeDuration;

    /// <summary>A random offset for the camera, within the present strength of the shake.</summary>
    public Vector3 GetShakeDelta()
    {
        float left = _GetCurMagnitute();
        return left > 0 ? vShakeDirNormalized * (left * Rng.Range(-1f, 1f)) : default;
    }
}
