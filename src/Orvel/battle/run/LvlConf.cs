namespace Orvel;

/// <summary>What damage is measured against at one level.</summary>
public record struct LvlConf(int def_ref);
