namespace Orvel;

/// <summary>Gives the owner one of the unit states of the pet's skill.</summary>
public record struct PetSkillUstate(float frame, int nIndex);
