namespace Orvel;

/// <summary>The reference value of damage at one level.</summary>
public record struct LvlConf(int def_ref);
