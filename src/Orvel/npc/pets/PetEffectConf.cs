namespace Orvel;

/// <summary>Shows an effect at a tag point of the pet.</summary>
public record struct PetEffectConf(float frame, string eff, string sBindBone);
