namespace Orvel;

/// <summary>
/// Shows a blurred picture of the screen behind a window. While the picture is taken, the window's content is hidden.
/// </summary>
public sealed class UIBlurImage : Component
{
    static readonly float sampleMult = 0.5f;
    static Camera? uiCamera;

    static UIBlurImage() => StaticState.Register(() => uiCamera = null);

    public bool BlurOnEnable = true;

    /// <summary>
    /// The nodes that must not be in the picture. If empty, these are the active siblings of this node.
    /// </summary>
    public Node?[]? contents;
    public RawImage? thisRaw;
    public RenderTexture? render;
    public Material? mtrlHorBlur;
    public Material? mtrlVerBlur;

    // Each image needs its own list, since several windows may open in one frame.
    BlitList? commandBuffer;
    (RenderTexture? Into, int Width, int Height) builtFor;

    /// <summary>The camera that runs <see cref="commandBuffer"/>, for one frame; else null.</summary>
    Camera? attachedTo;

    public static Camera? UICamera =>
        uiCamera.IsAlive() ? uiCamera : uiCamera = UIUtils.GetUIRoot()?.Below<Canvas>()?.Camera;

    protected override void OnCreated()
    {
        thisRaw ??= Node.Get<RawImage>();
        if (contents is not { Length: > 0 })
            Contents();
        if (thisRaw.IsAlive())
            thisRaw.Active = false;
        (Node.Get<UIFullScreen>() ?? Node.Add<UIFullScreen>()).aspect = false;
    }

    public void Contents()
    {
        var beside = new List<Node?>();
        for (int i = 0; i < Node.Parent?.ChildCount; i++)
            if (Node.Parent.Child(i) is { Active: true } child && child != Node)
                beside.Add(child);
        contents = [.. beside];
    }

    public void _SetContent(bool active)
    {
        for (int i = 0; i < contents?.Length; i++)
            if (contents[i].IsAlive())
                contents[i]!.Active = active;
    }

    protected override void OnEnabled()
    {
        if (BlurOnEnable && thisRaw.IsAlive())
            Run(Blur(thisRaw));
    }

    IEnumerator<Wait> Blur(RawImage raw)
    {
        _SetContent(false);
        raw.Active = false;
        _CreateBuffer();
        yield return Wait.Frame;
        attachedTo = UICamera;
        attachedTo?.AfterTransparent.Add(commandBuffer!);
        raw.Texture = render;
        yield return Wait.Frame;
        Detach();
        raw.Active = true;
        _SetContent(true);
    }

    /// <summary>
    /// Makes the <see cref="commandBuffer"/>, which copies and blurs the screen. Keeps the old one if it was made for
    /// this target and this size of the screen.
    /// </summary>
    public void _CreateBuffer()
    {
        int width = (int)(Draw.PixelWidth * sampleMult);
        int height = (int)(Draw.PixelHeight * sampleMult);
        render ??= RenderTexture.OfScreen(sampleMult);
        if (commandBuffer != null && builtFor == (render, width, height))
            return;

        Detach();
        builtFor = (render, width, height);
        commandBuffer = new() { Name = "UIBlurImage" };
        commandBuffer.AddTarget("_Screen", width, height, smooth: true);
        commandBuffer.AddTarget("_Temp", width, height, smooth: false);
        commandBuffer.Copy(BlitList.Picture, "_Screen");
        commandBuffer.Copy("_Screen", "_Temp", mtrlHorBlur);
        commandBuffer.Copy("_Temp", render, mtrlVerBlur);
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        Detach();
    }

    void Detach()
    {
        attachedTo?.AfterTransparent.Remove(commandBuffer!);
        attachedTo = null;
    }
}
