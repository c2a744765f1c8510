namespace Orvel;

/// <summary>Is held by a character.</summary>
public sealed class WeaponState_Hold(WeaponObj owner, WeaponActStateConf conf) : WeaponState(owner, conf);
