namespace Orvel;

/// <summary>Is held by a character. A held weapon is not stepped, so this state fires no events.</summary>
public sealed class WeaponState_Hold(WeaponObj owner, WeaponActStateConf conf) : WeaponState(owner, conf);
