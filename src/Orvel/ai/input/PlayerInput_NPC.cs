namespace Orvel;

/// <summary>The controller of an NPC. It has no buttons.</summary>
public sealed class PlayerInput_NPC(PlayerObj? owner = null) : PlayerInput(owner);
