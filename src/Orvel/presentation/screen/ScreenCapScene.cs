namespace Orvel;

/// <summary>For developers: lights a model that is to be captured.</summary>
public sealed class ScreenCapScene : Component
{
    static readonly int direction = Shader.Id("_LightDir");
    static readonly int color = Shader.Id("_LightColor");
    static readonly int shade = Shader.Id("_LightShadeColor");
    readonly List<Renderer> renderers = [];

    /// <summary>Gives the colour of the shade.</summary>
    public FakeLight? flBG;

    /// <summary>Gives the position and the colour of the light.</summary>
    public FakeLight? flFront;
    public Node? goModel;

    protected override void OnStep()
    {
        if (!goModel.IsAlive() || !flFront.IsAlive())
            return;

        goModel.AllBelow(renderers);
        for (int i = 0; i < renderers.Count; i++)
        {
            if (renderers[i].Own is not { } material)
                continue;

            if (material.Has(direction))
                material.Set(direction, new Vector4(Num.Unit(flFront.Node.Position - renderers[i].Node.Position), 0));
            if (material.Has(color))
                material.Set(color, flFront.clLight);
            if (flBG.IsAlive() && material.Has(shade))
                material.Set(shade, flBG.clLight);
        }
    }
}
