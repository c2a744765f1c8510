namespace Orvel;

/// <summary>An effect on the pet, from a frame of its state on.</summary>
public record struct PetEffectConf(float frame, string eff, string sBindBone);
