namespace Orvel;

/// <summary>Two bars whose widths show their values, with a marker at the end of the first.</summary>
public sealed class UIExpBar : Component
{
    public Image? imBar1;
    public Image? imBar2;
    public Node? trBarTip;

    /// <summary>Width of the first bar when it is full.</summary>
    [NotData]
    public float nBarOriW1;

    /// <summary>Width of the second bar when it is full.</summary>
    [NotData]
    public float nBarOriW2;

    BarWidth width1;
    BarWidth width2;

    /// <summary>The values shown; null before the first.</summary>
    Vector2? shown;

    protected override void OnCreated() => Measure();

    protected override void OnEnabled()
    {
        Draw.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Draw.Resized -= Fit;

    void Measure()
    {
        width1.Measure(imBar1, ref nBarOriW1);
        width2.Measure(imBar2, ref nBarOriW2);
    }

    void Fit()
    {
        if (shown is { } values)
            SetValue(values.X, values.Y);
    }

    public void SetValue(float v1, float v2)
    {
        shown = new(v1, v2);
        Measure();
        if (imBar1.IsAlive())
        {
            float width = SetWidth(imBar1, v1, nBarOriW1);
            if (trBarTip.IsAlive())
                trBarTip.LocalPosition = trBarTip.LocalPosition with { X = imBar1.Node.LocalPosition.X + width };
        }
        if (imBar2.IsAlive())
            SetWidth(imBar2, v2, nBarOriW2);
    }

    static float SetWidth(Image bar, float share, float full)
    {
        int width = Num.Round(Math.Clamp(share, 0, 1) * full);
        bar.Rect.SetSize(0, width);
        return width;
    }
}
