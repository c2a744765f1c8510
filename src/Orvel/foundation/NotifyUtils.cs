namespace Orvel;

/// <summary>Empty; kept because scripts may name this class.</summary>
public sealed class NotifyUtils;
