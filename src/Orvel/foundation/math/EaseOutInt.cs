namespace Orvel;

/// <summary>A counter of 32 bits that runs to its target.</summary>
public sealed class EaseOutInt : EaseOutWhole<int>;
