namespace Orvel;

/// <summary>The clip of a state; none when the state names none.</summary>
public record struct PetAnmConf(string? sAnm);
