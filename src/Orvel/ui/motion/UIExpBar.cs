namespace Orvel;

/// <summary>Two bars as wide as their share, with a marker at the end of the first.</summary>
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

    protected override void OnCreated()
    {
        if (imBar1.IsAlive())
            nBarOriW1 = imBar1.Rect.Rect.Width;
        if (imBar2.IsAlive())
            nBarOriW2 = imBar2.Rect.Rect.Width;
    }

    public void SetValue(float v1, float v2)
    {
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
