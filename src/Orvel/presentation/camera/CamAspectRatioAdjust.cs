namespace Orvel;

/// <summary>
/// Widens a camera's field of view on narrow screens, so that they show about as much of the scene's width as wide
/// ones.
/// </summary>
public sealed class CamAspectRatioAdjust : Component
{
    const float Narrow = 4f / 3;
    const float Wide = 16f / 9;
    const float DefaultWideFov = 30;
    const float DefaultNarrowFov = 42;

    public static float fW16H9_FOV = DefaultWideFov;
    public static float fW4H3_FOV = DefaultNarrowFov;
    public static bool bCameraFillsFullScreen = true;

    [NotData]
    public Camera? cam_cached;

    static CamAspectRatioAdjust() =>
        StaticState.Register(() =>
        {
            fW16H9_FOV = DefaultWideFov;
            fW4H3_FOV = DefaultNarrowFov;
            bCameraFillsFullScreen = true;
        });

    protected override void OnCreated() => cam_cached = Node.Get<Camera>();

    protected override void OnEnabled()
    {
        Fit();
        Draw.Resized += Fit;
    }

    protected override void OnDisabled() => Draw.Resized -= Fit;

    void Fit()
    {
        if (cam_cached.IsAlive())
            cam_cached.Fov = Num.Lerp(fW4H3_FOV, fW16H9_FOV, (cam_cached.Aspect - Narrow) / (Wide - Narrow));
    }
}
