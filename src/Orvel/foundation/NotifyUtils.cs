namespace Orvel;

/// <summary>Scripts may name this class; it has nothing to offer.</summary>
public sealed class NotifyUtils;
