namespace Vorn;

/// <summary>The live cameras, renderers and lights of one engine. Makes the draw lists.</summary>
sealed class DrawWorld(Engine engine)
{
    readonly Dictionary<string, Shader> shaders = new(StringComparer.Ordinal);
    readonly DrawListBuilder frame = new();
    readonly DrawListBuilder single = new();
    readonly List<Camera> sorted = [];
    int width;
    int height;
    bool hasRead;

    public List<Renderer> Renderers { get; } = [];
    public List<Camera> Cameras { get; } = [];
    public List<Light> Lights { get; } = [];
    public List<DrawGroup> Groups { get; } = [];
    public List<LightMapPair> LightMaps { get; } = [];
    public PropertyBlock Globals { get; } = new();
    public Fog Fog;
    public event Action? Resized;

    public Shader? FindShader(string name)
    {
        if (!hasRead)
        {
            hasRead = true;
            ShaderFile.ReadAll(Path.Combine(Files.Content, "shader"), shader => shaders.TryAdd(shader.Name, shader));
        }
        return shaders.GetValueOrDefault(name);
    }

    public void Register(Shader shader) => shaders[shader.Name] = shader;

    /// <summary>
    /// If the size of the game's picture has changed, fits the canvases to it and raises <see cref="Resized"/>.
    /// </summary>
    public void CheckSize()
    {
        var (w, h) = (engine.Platform.Width, engine.Platform.Height);
        if (w == width && h == height)
            return;

        bool first = width == 0;
        width = w;
        height = h;
        if (first)
            return;

        engine.Canvases.FitAll(); // the listeners read the new sizes
        Resized?.Invoke();
    }

    /// <summary>Puts all that the live cameras show into one list, and hands it to the platform.</summary>
    public void DrawFrame()
    {
        Camera.All(sorted);
        Build(frame, true);
        for (int i = 0; i < sorted.Count; i++)
            if (sorted[i].InPicture && !sorted[i].Node.IsHiddenInTree)
                frame.AddPass(sorted[i], Renderers);
        engine.Platform.Draw(frame.List);
    }

    public void Render(Camera camera)
    {
        if (!camera.IsAlive() || camera.Node is null)
            return;

        Build(single, false);
        single.AddPass(camera, Renderers);
        engine.Platform.Draw(single.List);
    }

    void Build(DrawListBuilder builder, bool isFrame)
    {
        builder.Clear();
        builder.List.IsFrame = isFrame;
        builder.List.Lights.AddRange(Lights);
        OrderGroups();
        Canvas.UpdateAll();
    }

    /// <summary>
    /// Gives each renderer the order of its draw group, or 0 if it has none. This is done again for each draw list,
    /// since a group can be added or removed above renderers that are already there.
    /// </summary>
    void OrderGroups()
    {
        for (int i = 0; i < Renderers.Count; i++)
            Renderers[i].Order = 0;
        for (int i = 0; i < Groups.Count; i++)
            SetOrder(Groups[i].Node, Groups[i].Order, true);
    }

    static void SetOrder(Node node, int order, bool top)
    {
        for (int i = 0; i < node.ComponentCount; i++)
        {
            var component = node.ComponentAt(i);
            if (!top && component is DrawGroup { IsLive: true })
                return;

            if (component is Renderer renderer)
                renderer.Order = order;
        }
        for (int i = 0; i < node.ChildCount; i++)
            SetOrder(node.Child(i), order, false);
    }
}
