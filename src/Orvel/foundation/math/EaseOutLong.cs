namespace Orvel;

/// <summary>A counter of 64 bits that runs to its target.</summary>
public sealed class EaseOutLong : EaseOutWhole<long>;
