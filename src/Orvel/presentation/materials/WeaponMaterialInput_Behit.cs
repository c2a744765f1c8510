namespace Orvel;

/// <summary>The flash of a weapon that is hit.</summary>
public sealed class WeaponMaterialInput_Behit() : PlayerMaterialFlash("Behit", 5, Color.White, new(0.5f, 0.5f, 0.5f));
