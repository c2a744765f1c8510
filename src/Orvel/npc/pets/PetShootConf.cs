namespace Orvel;

/// <summary>Lets the owner's projectile start at the pet; place and direction are the pet's own.</summary>
public record struct PetShootConf(float frame, int shoot, Vector3 vOffset, Vector3 vDir, FunctionParamSet fps);
