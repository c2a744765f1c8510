namespace Vorn;

/// <summary>Draws the particle system of its node.</summary>
public sealed class ParticleRenderer : Renderer;
