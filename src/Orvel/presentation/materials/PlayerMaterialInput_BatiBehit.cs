namespace Orvel;

/// <summary>The white flash of a hit that meets super armour.</summary>
public sealed class PlayerMaterialInput_BatiBehit() : PlayerMaterialFlash("BatiBehit", 11, Color.White, Color.White);
