namespace Orvel;

/// <summary>Fires a projectile of the owner from the pet. Offset and direction are relative to the pet.</summary>
public record struct PetShootConf(float frame, int shoot, Vector3 vOffset, Vector3 vDir, FunctionParamSet fps);
