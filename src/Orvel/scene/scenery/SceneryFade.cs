namespace Orvel;

/// <summary>Lets a piece of scenery become transparent and come back as it was.</summary>
sealed class SceneryFade(string shader)
{
    const float PerSecond = 2;
    static readonly int color = Shader.Id("_Color");

    Shader? own;
    Color ownColor;

    internal float Alpha { get; private set; } = 1;

    internal void Step(Renderer target, bool away, float least, float dt)
    {
        float before = Alpha;
        Alpha = Math.Clamp(Alpha + (away ? -PerSecond : PerSecond) * dt, least, 1);
        if (MathF.Abs(before - Alpha) < 0.0001f || target.Own is not { } material)
            return;

        if (before >= 1)
        {
            own = material.Shader;
            ownColor = material.GetColor(color);
            if (Shader.Find(shader) is { } clear)
                material.Shader = clear;
        }
        if (material.Has(color))
            material.Set(color, Alpha >= 1 ? ownColor : ownColor with { A = Alpha });
        if (Alpha >= 1)
            material.Shader = own;
    }
}
