namespace Orvel;

/// <summary>Lays dots along a curve between two positions.</summary>
public sealed class UIDotPath : Component
{
    const float fWidthRatio = 0.6f;
    const float fLenRatio = 1.5f;

    public UIList? lstDot;
    public Vector3 vStart;
    public Vector3 vMiddle;
    public Vector3 vEnd;
    public int nCount = 3;

    /// <summary>Half the width of a dot. Nothing uses it.</summary>
    public float fGizmosSize = 20;

    [NotData]
    public SplineV3 mSpl = new();

    protected override void OnCreated()
    {
        if (Node.Below<Image>() is { } image)
            fGizmosSize = image.Rect.Rect.Width / 2;
    }

    protected override void OnFirstStep()
    {
        RefreshSpline();
        GenPath();
    }

    public void RefreshSpline() => mSpl.SetSplinePoints([vStart, vMiddle, vEnd]);

    public void GenPath()
    {
        if (!lstDot.IsAlive())
            return;

        lstDot.Duplicate(0);
        if (nCount < 2)
            return;

        lstDot.Duplicate(nCount);
        for (int i = 0; i < lstDot.ActiveCount; i++)
        {
            var dot = lstDot.At(i)!.Node;
            var way = Num.Unit(Dot(Math.Min(i + 1, nCount - 1)) - Dot(Math.Max(i - 1, 0)));
            dot.LocalPosition = Dot(i);
            dot.LocalScale = new(fWidthRatio, fLenRatio, 1);
            dot.LocalEuler = new(0, 0, way.X == 0 ? 0 : -MathF.Atan(way.X / way.Y) * Num.RadToDeg);
        }
    }

    /// <summary>The position of dot i. The ends of the path have no dots.</summary>
    Vector3 Dot(int i) => mSpl.GetPoint((i + 1f) / (nCount + 1) * (mSpl.Length - 1));
}
