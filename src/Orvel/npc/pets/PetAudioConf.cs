namespace Orvel;

/// <summary>Starts an audio event where the pet is.</summary>
public record struct PetAudioConf(float frame, string ev, float vol);
