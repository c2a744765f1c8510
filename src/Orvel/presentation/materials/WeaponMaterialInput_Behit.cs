namespace Orvel;

/// <summary>A flash for a weapon that is hit. Nothing in the client starts it.</summary>
public sealed class WeaponMaterialInput_Behit() : PlayerMaterialFlash("Behit", 5, Color.White, new(0.5f, 0.5f, 0.5f));
