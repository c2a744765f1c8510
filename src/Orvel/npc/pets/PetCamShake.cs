namespace Orvel;

/// <summary>Shakes the camera.</summary>
public record struct PetCamShake(float frame, BattleCameraShakeConfig conf);
