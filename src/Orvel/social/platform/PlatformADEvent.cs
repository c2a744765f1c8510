namespace Orvel;

/// <summary>One word of the advertisement service.</summary>
public readonly record struct PlatformADEvent(ePlatformADEvent eEv, int nResult = 0);
