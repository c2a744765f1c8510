namespace Orvel;

/// <summary>A shake of the camera by a weapon.</summary>
public struct WeaponActCamShake
{
    public float frame;
    public BattleCameraShakeConfig conf;
}
