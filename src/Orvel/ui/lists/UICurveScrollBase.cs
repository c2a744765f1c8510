namespace Orvel;

/// <summary>Places panels along authored curves. Scrolling moves all of them along these curves.</summary>
public class UICurveScrollBase : Component
{
    public delegate void CBScrollEvent(UICurveScrollBase scroll);

    const int MoveSteps = 10;

    public UIList? mList;

    /// <summary>The distance from one panel to the next on the curves.</summary>
    public float fSpace = 1;
    public Curve cvX = new(new CurveKey(0, 0, 100, 100), new(1, 100, 100, 100));
    public Curve cvY = new(new CurveKey(0, 0, 100, 100), new(1, 100, 100, 100));
    public Curve cvZ = new(new CurveKey(0, 0, 1, 1), new(1, 1, 1, 1));
    public Curve cvScale = new(new CurveKey(0, 1), new(1, 1));
    public Curve cvVisibility = new(new CurveKey(0, 1), new(1, 1));

    /// <summary>
    /// Panels before this position on the curves are inactive. <see cref="UICurveScroll"/> computes it from its curves,
    /// <see cref="UILoopScroll"/> ignores it.
    /// </summary>
    public float fVisibleRangeMin;

    /// <summary>
    /// Panels beyond this position on the curves are inactive. <see cref="UICurveScroll"/> computes it from its curves,
    /// <see cref="UILoopScroll"/> ignores it.
    /// </summary>
    public float fVisibleRangeMax = 1;
    public UILuaNode? mLuaListener;

    [NotData]
    public CBScrollEvent? cbOnStart;

    [NotData]
    public CBScrollEvent? cbOnFinish;

    /// <summary>The position of panel 0 on the curves.</summary>
    [NotData]
    public EaseOutFloat smPos = new();

    /// <summary>The panels in use, in the order of the list's rows.</summary>
    [NotData]
    public List<UICurveScrollSubPanel> lstPanelCached = [];

    /// <summary>The panels from the rearmost to the foremost.</summary>
    [NotData]
    public List<UICurveScrollSubPanel> lstOrdered = [];

    [NotData]
    public float fOldPos = -999;

    [NotData]
    public bool bChangedLastFrame;

    /// <summary>Free for scripts; the client does not use it.</summary>
    public int nSubPanelCount { get; set; }
    public bool bIsDragging { get; set; }
    public int ActiveCount => lstPanelCached.Count;

    /// <summary>The position on the curves at which a panel is in focus.</summary>
    protected virtual float FocusPos => 0;

    protected override void OnEnabled() => bIsDragging = false;

    protected override void OnStep()
    {
        smPos.DoUpdate(Clock.Delta);
        float pos = smPos.fCur;
        bool hasChanged = fOldPos != pos;
        if (hasChanged)
        {
            _UpdateSubPanelPos();
            if (!bChangedLastFrame)
                _OnMoveStart();
        }
        else if (bChangedLastFrame && !bIsDragging)
            _OnMoveFinish();

        if (bIsDragging && UIInputUtils.GetCurInputDrag() == -1)
        {
            bIsDragging = false;
            AutoScrollToNearestItem();
        }
        fOldPos = pos;
        bChangedLastFrame = hasChanged;
    }

    /// <summary>Shows n panels, the first one in focus.</summary>
    public void Duplicate(int n)
    {
        lstPanelCached.Clear();
        lstOrdered.Clear();
        if (!mList.IsAlive())
            return;

        mList.Duplicate(n);
        for (int i = 0; i < mList.ActiveCount; i++)
            if (mList.At(i) is UICurveScrollSubPanel panel)
                lstPanelCached.Add(panel);
        lstOrdered.AddRange(lstPanelCached);
        _SetPos(FocusPos, true);
    }

    public void _SetPos(float fPos, bool bImmediate)
    {
        Wake(); // OnCreated would set another position later
        // A drag calls this every frame, which would flood the log.
        if (!bIsDragging)
            LogMgr.Log(LogMgr.LOG_DEBUG, $"_SetPos {fPos} {bImmediate}");
        if (!bImmediate)
        {
            smPos.Animate(fPos, MoveSteps);
            return;
        }
        smPos.StartFresh(fPos);
        _UpdateSubPanelPos();
    }

    public virtual void _UpdateSubPanelPos()
    {
        float at = smPos.fCur;
        for (int i = 0; i < lstPanelCached.Count; i++, at += fSpace)
            Place(lstPanelCached[i], at, at >= fVisibleRangeMin && at <= fVisibleRangeMax);
        ShowOrder(onlyLive: true);
    }

    protected void Place(UICurveScrollSubPanel panel, float at, bool isVisible)
    {
        panel.fPos = at;
        if (!panel.IsAlive())
            return;

        panel.Node.Active = isVisible;
        panel.Node.LocalPosition = new(cvX.At(at), cvY.At(at), cvZ.At(at));
        panel.Node.LocalScale = new(cvScale.At(at));
    }

    protected void ShowOrder(bool onlyLive)
    {
        if (!Node.IsLive)
        {
            WhenLive(nameof(_UpdateSubPanelPos), _UpdateSubPanelPos);
            return;
        }
        lstOrdered.Sort(static (a, b) => b.Node.LocalPosition.Z.CompareTo(a.Node.LocalPosition.Z));
        for (int i = 0; i < lstOrdered.Count; i++)
            if (!onlyLive || lstOrdered[i].Node.IsLive)
                lstOrdered[i].SetShowParams(i, cvVisibility.At(lstOrdered[i].fPos));
    }

    /// <summary>Scrolls the panel with this index into focus.</summary>
    public virtual void ScrollToItem(int nIdx) => _SetPos(-fSpace * nIdx, false);

    public virtual void AutoScrollToNearestItem()
    {
        if (_GetNearestItemByPos(0) is >= 0 and var nearest)
            ScrollToItem(nearest);
    }

    public virtual void _OnMoveStart()
    {
        mLuaListener?.OnEventWithParam("OnScrollStart", ScriptUtils.GetParams1(this));
        cbOnStart?.Invoke(this);
    }

    public virtual void _OnMoveFinish()
    {
        mLuaListener?.OnEventWithParam("OnScrollFinish", ScriptUtils.GetParams1(this));
        cbOnFinish?.Invoke(this);
    }

    /// <summary>
    /// The index of the panel that is nearest to a position on the curves; -1 if there are no panels.
    /// </summary>
    public virtual int _GetNearestItemByPos(float fPos) => Nearest(fPos, static (at, panel) => MathF.Abs(at - panel));

    protected int Nearest(float fPos, Func<float, float, float> distance)
    {
        int found = -1;
        float least = 999;
        for (int i = 0; i < lstPanelCached.Count; i++)
        {
            float way = distance(fPos, lstPanelCached[i].fPos);
            if (way >= least)
                continue;

            least = way;
            found = i;
        }
        return found;
    }

    public virtual void OnDrag(Vector2 vDelta) { }

    public virtual void OnBeginDrag() { }

    public virtual void OnEndDrag() { }

    public UICurveScrollSubPanel? At(int n) => mList?.At(n) as UICurveScrollSubPanel;

    public int IndexOf(Component? comp) => mList?.IndexOf(comp) ?? 0;

    public void ForceRefreshSubPanelWidgetCache()
    {
        for (int i = 0; i < lstPanelCached.Count; i++)
            lstPanelCached[i].ForceRefreshWidgetCache();
    }
}
