namespace Orvel.StandIn;

/// <summary>The server cannot start; the message tells why.</summary>
public sealed class NoServerException(string message) : Exception(message);
