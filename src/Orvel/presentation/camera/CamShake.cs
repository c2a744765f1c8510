namespace Orvel;

/// <summary>Shakes the camera each time it is switched on, as part of an effect.</summary>
public sealed class CamShake : Component
{
    public Vector3 vMagnitude;
    public float fDurationSec;

    protected override void OnEnabled() => CamShakeMgr.Instance.AddCamShake(vMagnitude, fDurationSec, Node.Position);
}
