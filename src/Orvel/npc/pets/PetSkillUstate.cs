namespace Orvel;

/// <summary>Gives the owner one of the ustates of the pet's skill.</summary>
public record struct PetSkillUstate(float frame, int nIndex);
