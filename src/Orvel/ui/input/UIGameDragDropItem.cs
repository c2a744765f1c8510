namespace Orvel;

/// <summary>
/// An entry of a list that can be picked up by holding it. Until it is picked up, drags scroll the list.
/// </summary>
public class UIGameDragDropItem : Component, IPointerDown, IPointerUp, IPointerDrag
{
    public enum eZoneType
    {
        none = 0,

        /// <summary>A finger that leaves the zone before the entry is picked up cancels the press.</summary>
        eForceCancelDragIfOutofZoneWhenPressHold = 1,

        /// <summary>A finger that leaves the zone picks the entry up at once.</summary>
        eForceStartDragWhenOutofZoneWhenPressHold = 2,
    }

    public float fPressHoldDelay = 0.5f;
    public eZoneType eForceDragZoneType;

    /// <summary>
    /// The zone for <see cref="eForceDragZoneType"/>, around the position of the press, in units of the screen.
    /// </summary>
    public Rect rcForceDragZone = new(-100, -100, 200, 200);
    public LuaNode? nodeEvent;
    public Node? goEvent;

    /// <summary>The list that scrolls as long as nothing is picked up.</summary>
    public ScrollView? scrParent;
    public string sPressBegin = "";
    public string sDragBegin = "";
    public string sCancelDrag = "";
    public string sEventMove = "";
    public string sEventRelease = "";

    [NotData]
    public UIGameDragDropRecver? mLastTarget;

    [NotData]
    public LayoutGroup? mLayoutGroup;

    [NotData]
    public Vector3 vLastDragStartLayoutGroupPos;

    [NotData]
    public Vector3 vOriPos;

    [NotData]
    public bool _Dragging;

    [NotData]
    public bool bPressing;

    /// <summary>Whether this press has picked the entry up.</summary>
    [NotData]
    public bool bPressInvoked;

    [NotData]
    public float fPressTime;

    [NotData]
    public Vector2 vPressHoldDragAccumulate;

    /// <summary>Whatever a script binds to the entry.</summary>
    [NotData]
    public object? mData;

    public bool Dragging
    {
        get => _Dragging;
        set => _Dragging = value;
    }
    public bool Pressing => bPressing;

    protected override void OnCreated() => vOriPos = Node.LocalPosition;

    protected override void OnFirstStep() => mLayoutGroup = Node.Above<LayoutGroup>();

    protected override void OnDisabled() => Release();

    public virtual void OnInitializePotentialDrag(PointerEvent eventData) =>
        scrParent?.OnInitializePotentialDrag(eventData);

    public virtual void OnBeginDrag(PointerEvent eventData) => scrParent?.OnBeginDrag(eventData);

    public virtual void OnDrag(PointerEvent eventData)
    {
        if (Dragging)
        {
            DoDrag(eventData);
            return;
        }
        vPressHoldDragAccumulate += eventData.Delta;
        scrParent?.OnDrag(eventData);
    }

    public virtual void OnEndDrag(PointerEvent eventData)
    {
        Release();
        scrParent?.OnEndDrag(eventData);
    }

    public virtual void OnPointerDown(PointerEvent eventData)
    {
        if (IsLive)
            PressDown();
    }

    public virtual void OnPointerUp(PointerEvent eventData) => Release();

    public void PressDown()
    {
        bPressing = true;
        fPressTime = 0;
        vPressHoldDragAccumulate = default;
        vOriPos = Node.LocalPosition;
        Tell(sPressBegin);
        bPressInvoked = false;
    }

    public void PressUp() => Release();

    public void EndDrag() => Release();

    public void SetDraggingState(bool bDrag) => Dragging = bDrag;

    protected override void OnStep()
    {
        if (Dragging)
        {
            if (!bPressing)
                Release();
            return;
        }
        if (!bPressing || bPressInvoked)
            return;

        fPressTime += Clock.Delta;
        bool isOutside = !rcForceDragZone.Contains(vPressHoldDragAccumulate);
        if (isOutside && eForceDragZoneType == eZoneType.eForceCancelDragIfOutofZoneWhenPressHold)
            CancelDrag();
        else if (
            fPressTime > fPressHoldDelay
            || (isOutside && eForceDragZoneType == eZoneType.eForceStartDragWhenOutofZoneWhenPressHold)
        )
        {
            bPressInvoked = true;
            StartDrag();
        }
    }

    /// <summary>
    /// Picks the entry up. Until it is dropped, the layout group is inactive, so that the entry can be moved.
    /// </summary>
    public void StartDrag()
    {
        Dragging = true;
        if (mLayoutGroup.IsAlive())
        {
            mLayoutGroup.Active = false;
            vLastDragStartLayoutGroupPos = mLayoutGroup.Node.LocalPosition;
        }
        Tell(sDragBegin);
    }

    public void CancelDrag()
    {
        Dragging = bPressing = bPressInvoked = false;
        Tell(sCancelDrag);
    }

    public void DoDrag(PointerEvent eventData) => Node.Position = UIUtils.ScreenToWorld(new(eventData.Position, 0));

    void Release()
    {
        bPressing = false;
        if (!Dragging)
            return;

        Dragging = bPressInvoked = false;
        fPressTime = 0;
        OnDragDropRelease();
    }

    /// <summary>Reports where the entry was dropped, and puts it back.</summary>
    public void OnDragDropRelease()
    {
        try
        {
            mLastTarget = UIGameDragDropRecver.GetDragDropRecverByPos(Node.Position);
            Tell(sEventRelease, required: true);
            mLastTarget?.OnItemDragRelease(this);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }

        if (!mLayoutGroup.IsAlive())
        {
            Node.LocalPosition = vOriPos;
            return;
        }
        mLayoutGroup.Active = true;
        mLayoutGroup.Node.LocalPosition = vLastDragStartLayoutGroupPos;
        scrParent?.StopMoving();
    }

    void Tell(string sEvent, bool required = false)
    {
        goEvent?.Send(sEvent, this, required);
        nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(this));
    }
}
