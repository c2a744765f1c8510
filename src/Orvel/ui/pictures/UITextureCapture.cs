namespace Orvel;

/// <summary>
/// Whenever it becomes active, takes a blurred picture of what is on the screen, and shows it. All captures share one
/// texture.
/// </summary>
public sealed class UITextureCapture : Component
{
    public const int nRenderTexSize = 1024;
    const int Passes = 3;

    static readonly List<Camera> cameras = [];
    static RenderTexture? rtex_direct;
    static RenderTexture? rtex_temp1;
    static RenderTexture? rtex_temp_swapper;
    static Material? mtrlDownSample;
    static Material? mtrlHorBlur;
    static Material? mtrlVertBlur;
    static Camera? capture;

    static UITextureCapture() =>
        StaticState.Register(() =>
        {
            rtex_direct = rtex_temp1 = rtex_temp_swapper = null;
            mtrlDownSample = mtrlHorBlur = mtrlVertBlur = null;
            capture = null;
        });

    public string sCameraLayer = "GUI";

    protected override void OnEnabled()
    {
        _EnsureRenderTexAndCam();
        RenderOneFrame();
        if (Node.Get<RawImage>() is { } image)
            image.Texture = rtex_temp1;
    }

    protected override void OnDisabled()
    {
        if (Node.Get<RawImage>() is { } image)
            image.Texture = null;
    }

    public void _EnsureRenderTexAndCam()
    {
        rtex_direct ??= new(nRenderTexSize, nRenderTexSize, 16, false);
        rtex_temp1 ??= new(nRenderTexSize / 2, nRenderTexSize / 2, 0, false);
        rtex_temp_swapper ??= new(nRenderTexSize / 4, nRenderTexSize / 4, 0, false);
        mtrlDownSample ??= MaterialOf("PostEffect/BloomShrink", 0);
        mtrlHorBlur ??= MaterialOf("PostEffect/BloomHorBlur", 0.03f);
        mtrlVertBlur ??= MaterialOf("PostEffect/BloomVertBlur", 0.04f);
        if (!capture.IsAlive())
            capture = UIUtils.GetCameraByLayer(Layers.Number(sCameraLayer));
    }

    static Material MaterialOf(string shader, float blur)
    {
        var material = new Material(Shader.Find(shader));
        if (blur > 0)
            material.Set(Shader.Id("_BlurSize"), blur);
        return material;
    }

    public static Texture? GetBlurredTexture() => rtex_temp1;

    public void RenderOneFrame()
    {
        if (!capture.IsAlive() || rtex_direct == null || rtex_temp1 == null || rtex_temp_swapper == null)
            return;

        RenderWhatLiesBehind(capture.Depth, rtex_direct);
        Draw.Copy(rtex_direct, rtex_temp1, mtrlDownSample);
        for (int i = 0; i < Passes; i++)
        {
            Draw.Copy(rtex_temp1, rtex_temp_swapper, mtrlHorBlur);
            Draw.Copy(rtex_temp_swapper, rtex_temp1, mtrlVertBlur);
        }
    }

    /// <summary>
    /// Renders what is on the screen, except for the popup with this image. The popup is active already, and is hidden
    /// meanwhile.
    /// </summary>
    void RenderWhatLiesBehind(float topDepth, RenderTexture target)
    {
        var popup = Popup;
        var own = popup.Get<CanvasGroup>();
        var group = own ?? popup.Add<CanvasGroup>();
        float oldAlpha = group.Alpha;
        bool wasHidden = popup.Hidden;
        group.Alpha = 0;
        popup.Hidden = true;

        // The lowest camera comes first: it clears the picture and the others draw over it, as on the screen.
        float shape = (float)Draw.PixelWidth / Draw.PixelHeight;
        Camera.All(cameras);
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Target == null && cameras[i].Depth <= topDepth)
                RenderInto(cameras[i], target, shape);
        cameras.Clear();

        group.Alpha = oldAlpha;
        if (own == null)
            Engine.DestroyNow(group);
        popup.Hidden = wasHidden;
    }

    /// <summary>
    /// The node of the nearest parent canvas if that has a drawing order of its own, as the canvases of forms and
    /// message boxes have. Otherwise this component's own node.
    /// </summary>
    Node Popup => Node.Above<Canvas>() is { OwnOrder: true } canvas ? canvas.Node : Node;

    static void RenderInto(Camera camera, RenderTexture target, float shape)
    {
        camera.Target = target;
        camera.Aspect = shape;
        camera.Render();
        camera.Target = null;
        camera.Aspect = 0;
    }
}
