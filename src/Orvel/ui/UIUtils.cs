namespace Orvel;

/// <summary>
/// Small helpers for screens. This file finds the root and the cameras of the UI, formats numbers and converts
/// positions.
/// </summary>
public static partial class UIUtils
{
    public const int ALIGN_LEFT = 1;
    public const int ALIGN_RIGHT = 2;
    public const int ALIGN_TOP = 3;
    public const int ALIGN_BOTTOM = 4;
    public const int ALIGN_HCENTER = 5;
    public const int ALIGN_VCENTER = 6;
    public const int ALIGN_DISABLE = 7;
    public const string sTextureResDir = "Object/GUI/Textures/";
    public static readonly Color COLOR_CAN_DO = new(0, 1, 0.3764706f, 1);
    public static readonly Color COLOR_CANT_DO = new(1, 0.28235295f, 0, 1);

    static readonly List<Camera> cameras = [];
    static Node? _goRootObj;
    static Node? _goCanvasMain;

    static UIUtils() => StaticState.Register(() => _goRootObj = _goCanvasMain = null);

    public enum eUINumberType
    {
        standard = 0,
        KMB = 1,
    }

    public static Node? GetUIRoot() => _goRootObj.IsAlive() ? _goRootObj : _goRootObj = Scenes.Find("UIRoot");

    /// <summary>
    /// The node below which whole screens are placed, such as the lobby's. Null if the scene has none.
    /// </summary>
    public static Node? GetUIRootCanvas()
    {
        if (_goCanvasMain.IsAlive())
            return _goCanvasMain;

        var root = GetUIRoot();
        return _goCanvasMain = root?.Find("Canvas_Main/Canvas_Fit") ?? root?.Find("Canvas_Main");
    }

    public static Camera? GetFirstCamera() => GetUIRoot()?.Find("Camera")?.Get<Camera>();

    /// <summary>The first camera on the layer, below the UI root. Null if there is none on an active node.</summary>
    public static Camera? GetCameraByLayer(int layer)
    {
        cameras.Clear();
        GetUIRoot()?.AllBelow(cameras);
        var found = cameras.Find(camera => camera.Node.Layer == layer);
        cameras.Clear();
        return found;
    }

    /// <summary>
    /// Shortens numbers from 10,000 on to thousands ("12K"), and from 10,000,000 on to millions ("12M"), rounded down.
    /// </summary>
    public static string FormatNumWithKMB(long nNum) =>
        nNum switch
        {
            < 10_000 => nNum.ToString(),
            < 10_000_000 => $"{nNum / 1000}K",
            _ => $"{nNum / 1_000_000}M",
        };

    public static string AddTextColor(string text, Color cl)
    {
        // A channel beyond 1 would spill over into the next one.
        var shown = Vector4.Clamp(cl.ToVector4(), Vector4.Zero, Vector4.One);
        return $"<color=#{GameUtils.Color2StringHex(new(shown.X, shown.Y, shown.Z, shown.W))}>{text}</color>";
    }

    /// <summary>The direction of (x, y) from the +y axis towards +x, in (-180, 180].</summary>
    public static float DeltaPos2Angle(float x, float y) => Heading.Of(x, y);

    /// <summary>
    /// Where a point of the world is seen on the screen, in units of the root canvas from the screen's middle. Always
    /// uses <see cref="Camera.Main"/>. If camMain is null, the result is zero.
    /// </summary>
    public static Vector3 WorldToUI(Vector3 vPos, Camera? camMain)
    {
        if (!camMain.IsAlive() || Camera.Main is not { } main || GetUIRootCanvas()?.Get<UiRect>() is not { } canvas)
            return default;

        var seen = main.ToScreen(vPos);
        float k = canvas.Rect.Height / Draw.Height;
        return new((seen.X - Draw.Width / 2) * k, (seen.Y - Draw.Height / 2) * k, 0);
    }

    /// <summary>
    /// Converts a position on the screen to the world position behind it on the plane of the root canvas.
    /// </summary>
    public static Vector3 ScreenToWorld(Vector3 vScreen) =>
        GetUIRootCanvas() is { } canvas
            ? CutPlane(new(vScreen.X, vScreen.Y), canvas.Position, canvas.Forward)
            : default;

    /// <summary>The point of a plane under the finger or the mouse.</summary>
    public static Vector3 GetCurTouchWorldPointByPlane(Vector3 plpos, Vector3 plnorm) =>
        CutPlane(Input.TouchCount > 0 ? Input.Touch(0).Position : Input.Mouse, plpos, plnorm);

    static Vector3 CutPlane(Vector2 screen, Vector3 point, Vector3 normal)
    {
        if (GetFirstCamera() is not { } camera)
            return default;

        var ray = camera.Ray(screen);
        float slope = Vector3.Dot(ray.Dir, normal);
        if (MathF.Abs(slope) < 1e-6f)
            return default;

        float way = Vector3.Dot(point - ray.From, normal) / slope;
        return way > 0 ? ray.At(way) : default;
    }

    public static void PlayAnimator(Animator? anm, string sName, float fNormalizedTime) =>
        GameUtils.PlayAnimator(anm, sName, fNormalizedTime);

    /// <summary>
    /// Gives a rectangle exactly the size of the space between its anchors. If it is stretched to its parent, that is
    /// the parent's size.
    /// </summary>
    public static void FullScreenProc(UiRect? rect)
    {
        if (rect.IsAlive())
            rect.SizeOffset = default;
    }

    /// <summary>
    /// Replaces shaders that came with a bundle by the registered ones of the same name. The render queue stays.
    /// </summary>
    public static void ValidateUIMaterialShader(Node? goUI)
    {
        if (!goUI.IsAlive())
            return;

        var renderers = new List<Renderer>();
        goUI.AllBelow(renderers, inactive: true);
        foreach (var renderer in renderers)
        {
            if (renderer.Shared is not { Shader: { } shader } material)
                continue;
            if (Shader.Find(shader.Name) is not { } known || known == shader)
                continue;

            int queue = material.Queue;
            material.Shader = known;
            if (material.Queue != queue)
                material.Queue = queue;
        }
    }

    /// <summary>
    /// Whether the name of this device's model contains an entry of
    /// <see cref="ClientSettings.arAnchorAdaptionNarrowerDeviceModels"/>.
    /// </summary>
    public static bool EnableIOSXAnchorAdaption()
    {
        string model = GameUtils.GetDeviceModel();
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"Detecting deviceModel={model}");
        foreach (string entry in ClientSettings.arAnchorAdaptionNarrowerDeviceModels)
            if (model.Contains(entry, StringComparison.Ordinal))
                return true;
        return false;
    }
}
