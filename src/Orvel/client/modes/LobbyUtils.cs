namespace Orvel;

/// <summary>A name that scripts may hang their own helpers on.</summary>
public sealed class LobbyUtils;
