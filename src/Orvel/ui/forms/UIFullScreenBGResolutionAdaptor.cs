namespace Orvel;

/// <summary>Marks backgrounds in older templates.</summary>
public sealed class UIFullScreenBGResolutionAdaptor : Component;
