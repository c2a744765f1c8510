namespace Orvel;

/// <summary>The sounds of all hits by characters of one class.</summary>
public sealed record HitAudioRefLine(int attacker, HitAudioRef[] arRef);
