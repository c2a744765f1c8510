namespace Orvel;

/// <summary>A curve scroll without ends: a panel that leaves the curves at one end comes back at the other.</summary>
public class UILoopScroll : UICurveScrollBase
{
    /// <summary>
    /// The position on the curves at which panel 0 starts, and at which the nearest panel comes to rest after a drag.
    /// </summary>
    public float fStartPos;

    protected override float FocusPos => fStartPos;

    static float Repeat(float v) => v - MathF.Floor(v);

    protected override void OnCreated()
    {
        fVisibleRangeMin = 0;
        fVisibleRangeMax = 1;
        _SetPos(fStartPos, true);
    }

    public override void _UpdateSubPanelPos()
    {
        float at = smPos.fCur;
        for (int i = 0; i < lstPanelCached.Count; i++, at += fSpace)
        {
            at = Repeat(at);
            Place(lstPanelCached[i], at, isVisible: true);
        }
        ShowOrder(onlyLive: false);
    }

    /// <summary>Brings that panel into focus by the shorter way round.</summary>
    public override void ScrollToItem(int nIdx)
    {
        Wake();
        float to = Repeat(fStartPos - fSpace * nIdx);
        float way = to - smPos.fCur;
        if (MathF.Abs(way) > 0.5f)
            _SetPos(smPos.fCur + MathF.Sign(way), true);
        _SetPos(to, false);
    }

    public override void _OnMoveFinish()
    {
        _SetPos(Repeat(smPos.fCur), true);
        base._OnMoveFinish();
    }

    /// <summary>
    /// Positions wrap around from 1 to 0, but distances are not measured across that seam: a panel near 1 is far from
    /// one near 0.
    /// </summary>
    public override int _GetNearestItemByPos(float fPos) =>
        Nearest(fPos, static (at, panel) => MathF.Abs(Repeat(at) - Repeat(panel)));

    // To be called by the events of a UIDragZone.
    public void OnDragStart() => bIsDragging = true;

    public void OnDraging(Vector2 vDelta) => _SetPos(Repeat(smPos.fCur + vDelta.X * UICurveScroll.DragGain), true);

    public void OnDragEnd()
    {
        if (_GetNearestItemByPos(fStartPos) is >= 0 and var nearest)
            ScrollToItem(nearest);
        bIsDragging = false;
    }

    public void RemoveAllKeyFromCurve(Curve cv)
    {
        for (int i = cv.Count - 1; i >= 0; i--)
            cv.RemoveAt(i);
    }

    /// <summary>For authors: makes the curves from the positions and scales of the script nodes below.</summary>
    public void ReadAllChildComponentWriteTransformToCurve()
    {
        foreach (var curve in (ReadOnlySpan<Curve>)[cvX, cvY, cvZ, cvScale])
            RemoveAllKeyFromCurve(curve);
        LogMgr.Log(LogMgr.LOG_DEBUG, $"{cvX.Count}:{cvScale.Count}:{cvY.Count}:{cvZ.Count}");
        var nodes = new List<UILuaNode>();
        Node.AllBelow(nodes);
        if (nodes.Count == 0)
            return;

        fSpace = 1f / nodes.Count;
        for (int i = 0; i < nodes.Count; i++)
        {
            var at = nodes[i].Node.LocalPosition;
            cvX.Add(i * fSpace, at.X);
            cvY.Add(i * fSpace, at.Y);
            cvZ.Add(i * fSpace, at.Z);
            cvScale.Add(i * fSpace, nodes[i].Node.LocalScale.X);
        }
    }
}
