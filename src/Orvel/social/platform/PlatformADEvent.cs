namespace Orvel;

/// <summary>One callback of the advertisement service, queued by <see cref="PlatformADStatus"/>.</summary>
public readonly record struct PlatformADEvent(ePlatformADEvent eEv, int nResult = 0);
