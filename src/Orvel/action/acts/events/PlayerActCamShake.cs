namespace Orvel;

/// <summary>A shake of the camera.</summary>
public sealed class PlayerActCamShake
{
    public float fFrame;
    public BattleCameraShakeConfig conf = new();
}
