namespace Orvel;

/// <summary>Lies in the scene.</summary>
public sealed class WeaponState_Idle(WeaponObj owner, WeaponActStateConf conf) : WeaponState(owner, conf);
