namespace Orvel;

/// <summary>Marks the template of a pet's model.</summary>
public sealed class PetModelInfo : Component;
