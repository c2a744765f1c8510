namespace Orvel;

/// <summary>Does nothing. It exists for templates that still have it.</summary>
public sealed class UIFullScreenBGResolutionAdaptor : Component;
