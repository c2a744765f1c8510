namespace Orvel;

/// <summary>The sound of a hit on characters of one class.</summary>
public readonly record struct HitAudioRef(int targ, string evt);
