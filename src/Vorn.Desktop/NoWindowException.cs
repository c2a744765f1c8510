namespace Vorn.Desktop;

/// <summary>This machine cannot open the game's window; the message tells why.</summary>
public sealed class NoWindowException(string message) : Exception(message);
