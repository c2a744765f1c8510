namespace Orvel;

/// <summary>
/// Makes a background cover the whole screen. A picture that keeps its shape may be larger than the screen. It is then
/// aligned to the chosen edge, or centred.
/// </summary>
public sealed class UIFullScreen : Component
{
    public enum VerPos
    {
        Center = 0,
        Bottom = 1,
        Top = 2,
    }

    public enum HorPos
    {
        Center = 0,
        Left = 1,
        Right = 2,
    }

    static CanvasFit? m_canScaler;

    static UIFullScreen() => StaticState.Register(() => m_canScaler = null);

    public static CanvasFit? MainCanvas =>
        m_canScaler.IsAlive() ? m_canScaler : m_canScaler = UIUtils.GetUIRoot()?.Below<CanvasFit>();

    /// <summary>Whether the picture keeps its shape. Otherwise it takes the shape of the screen.</summary>
    public bool aspect = true;
    public VerPos pos;
    public HorPos pos1;

    /// <summary>The picture's width divided by its height.</summary>
    public float rawRate = 1.78f;

    [NotData]
    public UiRect? thisRect;

    [NotData]
    public float Height;

    [NotData]
    public float Width;

    [NotData]
    public float scale = 1;

    protected override void OnEnabled()
    {
        Draw.Resized += Fit;

        // The window may have changed while this was inactive. The first fit waits until the canvas has been fitted
        // itself.
        if (thisRect != null)
            Fit();
    }

    protected override void OnDisabled() => Draw.Resized -= Fit;

    protected override void OnFirstStep() => Fit();

    void Fit()
    {
        if (MainCanvas is { } canvas)
        {
            Width = canvas.Reference.X;
            Height = canvas.Reference.Y;
            scale = canvas.Node.LocalScale.X;
        }
        thisRect = Node.Get<UiRect>();
        Gener();
    }

    public void Gener()
    {
        if (thisRect is not { } rect || MainCanvas is not { } canvas)
            return;

        float screenRate = (float)Draw.PixelWidth / Draw.PixelHeight;
        float seen = screenRate * Height;
        var at = canvas.Node.Position;
        Vector2 size = new(seen, Height);
        if (aspect && rawRate > 0 && rawRate < screenRate)
        {
            size.Y = seen / rawRate;
            float over = (size.Y - Height) * 0.5f * scale;
            at.Y += pos switch
            {
                VerPos.Top => -over,
                VerPos.Bottom => over,
                _ => 0,
            };
        }
        else if (aspect)
        {
            size.X = rawRate * Height;
            float over = (size.X - seen) * 0.5f * scale;
            at.X += pos1 switch
            {
                HorPos.Right => -over,
                HorPos.Left => over,
                _ => 0,
            };
        }
        rect.AnchorMin = new(0.5f);
        rect.AnchorMax = new(0.5f);
        rect.SizeOffset = size;
        Node.Position = at with { Z = Node.Position.Z };
    }
}
