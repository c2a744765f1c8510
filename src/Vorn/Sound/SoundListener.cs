namespace Vorn;

/// <summary>Where the scene is heard from; sound itself has no place, the game fades it.</summary>
public sealed class SoundListener : Component;
