namespace Orvel;

/// <summary>Gives the owner one of the ustates of the pet's skill, with the probability that this ustate has.</summary>
public record struct PetSkillUstate(float frame, int nIndex);
