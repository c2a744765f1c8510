namespace Orvel;

/// <summary>A curve scroll that ends at its first and last panel. Dragging any panel scrolls it.</summary>
public class UICurveScroll : UICurveScrollBase
{
    /// <summary>
    /// How far a drag of one screen unit moves the panels on the curves, at a <see cref="fDragStrength"/> of 1.
    /// </summary>
    internal const float DragGain = 0.0003f;

    /// <summary>How far beyond the first and the last panel a drag may scroll, as a distance on the curves.</summary>
    public float fBoundRestrictMargin = 0.02f;
    public float fDragStrength = 1;

    protected override void OnCreated()
    {
        _SetPos(0, true);
        fVisibleRangeMin = fVisibleRangeMax = 0;
        foreach (var curve in (ReadOnlySpan<Curve>)[cvX, cvY, cvZ, cvScale, cvVisibility])
        {
            GameUtils.GetCurveTimeBound(curve, out float first, out float last);
            fVisibleRangeMin = Math.Min(fVisibleRangeMin, first);
            fVisibleRangeMax = Math.Max(fVisibleRangeMax, last);
        }
    }

    public override void OnBeginDrag() => bIsDragging = true;

    public override void OnDrag(Vector2 vDelta)
    {
        if (!bIsDragging)
            return;

        float pos = smPos.fCur + vDelta.X * DragGain * fDragStrength;
        if (lstPanelCached.Count > 0)
        {
            float last = fSpace * (1 - lstPanelCached.Count); // position with the last panel in focus; may be above 0
            pos = Math.Max(pos, Math.Min(last, 0) - fBoundRestrictMargin);
            pos = Math.Min(pos, Math.Max(last, 0) + fBoundRestrictMargin);
        }
        _SetPos(pos, true);
    }

    public override void OnEndDrag()
    {
        bIsDragging = false;
        AutoScrollToNearestItem();
    }

    public int GetFocusIndex() => _GetNearestItemByPos(0);

    /// <summary>For authors: makes the curves from the positions and scales of the children.</summary>
    public void AutoFillPosCurve()
    {
        cvX = new();
        cvY = new();
        cvZ = new();
        cvScale = new();
        int count = Node.ChildCount;
        for (int i = 0; i < count; i++)
        {
            var child = Node.Child(i);
            float at = i - (count - 1) * 0.5f;
            cvX.Add(at, child.LocalPosition.X);
            cvY.Add(at, child.LocalPosition.Y);
            cvZ.Add(at, child.LocalPosition.Z);
            cvScale.Add(at, child.LocalScale.X);
        }
    }
}
