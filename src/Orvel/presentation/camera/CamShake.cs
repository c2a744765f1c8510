namespace Orvel;

/// <summary>Shakes the camera each time the component becomes active, as part of an effect.</summary>
public sealed class CamShake : Component
{
    public Vector3 vMagnitude;
    public float fDurationSec;

    protected override void OnEnabled() => CamShakeMgr.Instance.AddCamShake(vMagnitude, fDurationSec, Node.Position);
}
