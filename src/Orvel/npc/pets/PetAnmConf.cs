namespace Orvel;

/// <summary>The clip of a state; null or empty when the state names none.</summary>
public record struct PetAnmConf(string? sAnm);
