namespace Orvel;

/// <summary>The controller of an NPC: only its AI writes to it.</summary>
public sealed class PlayerInput_NPC(PlayerObj? owner = null) : PlayerInput(owner);
