namespace Orvel;

/// <summary>The one shake of the camera: it dies away evenly, and only a stronger one takes its place.</summary>
public sealed class CamShakeMgr : Singleton<CamShakeMgr>
{
    public Vector3 vShakeDirNormalized;
    public float fShakeMagnitute;
    public float fShakeDuration;

    /// <summary>The client's frame step moves it on, whatever slow motion does.</summary>
    public float fShakeCurTime;

    /// <summary>The place only travels with the event that tells effects of the shake.</summary>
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

    /// <summary>What is left of the shake's strength.</summary>
    public float _GetCurMagnitute() =>
        fShakeDuration <= 0 || fShakeCurTime > fShakeDuration
            ? 0
            : (fShakeDuration - fShakeCurTime) * fShakeMagnitute / fShakeDuration;

    /// <summary>How far the camera is off in this frame.</summary>
    public Vector3 GetShakeDelta() =>
        _GetCurMagnitute() is > 0 and var left ? vShakeDirNormalized * (left * Rng.Range(-1f, 1f)) : default;
}
