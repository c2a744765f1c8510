namespace Orvel;

/// <summary>Fades a piece of scenery to transparent and back.</summary>
/// <param name="shader">The name of the shader that draws it while it is transparent.</param>
sealed class SceneryFade(string shader)
{
    const float AlphaPerSecond = 2;
    static readonly int color = Shader.Id("_Color");

    Shader? ownShader;
    Color ownColor;

    /// <summary>The current alpha. At 1, the piece has its own shader and colour.</summary>
    internal float Alpha { get; private set; } = 1;

    /// <summary>
    /// Moves <see cref="Alpha"/> down to <paramref name="least"/> while the piece is in the way, else up to 1.
    /// </summary>
    internal void Step(Renderer target, bool inTheWay, float least, float dt)
    {
        float before = Alpha;
        Alpha = Num.Toward(Alpha, inTheWay ? Math.Clamp(least, 0, 1) : 1, AlphaPerSecond * dt);
        if (Alpha == before || target.Own is not { } material)
            return;

        if (before == 1)
        {
            ownShader = material.Shader;
            ownColor = material.GetColor(color);
            material.Shader = Shader.Find(shader) ?? ownShader;
        }
        if (material.Has(color))
            material.Set(color, Alpha == 1 ? ownColor : ownColor with { A = Alpha });
        if (Alpha == 1)
            material.Shader = ownShader;
    }
}
