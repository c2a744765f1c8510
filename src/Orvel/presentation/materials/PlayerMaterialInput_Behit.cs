namespace Orvel;

/// <summary>The grey flash of a character that is hit.</summary>
public sealed class PlayerMaterialInput_Behit()
    : PlayerMaterialFlash("Behit", 5, new(0.7f, 0.7f, 0.7f), new(0.5f, 0.5f, 0.5f));
