namespace Vorn;

/// <summary>Where the scene is heard from. Sounds themselves have no position: the game fades them.</summary>
public sealed class SoundListener : Component;
