namespace Orvel;

/// <summary>
/// A joystick that appears under the finger: the direction is measured from where the finger went down. The hero's
/// input reads it.
/// </summary>
public partial class Joystick5 : Component, IPointerDown, IPointerUp, IPointerDrag
{
    const float LongAgo = 999;

    /// <summary>The knob.</summary>
    public Graphic? imRotatorHand;
    public Graphic? imBG;
    public ClipPlayer? anmClick;
    public float fCenterFollowTouchDistance = 50;

    /// <summary>The dead zone, in pixels of the screen.</summary>
    public float fMinOffset = 5;

    /// <summary>How far the knob leaves the middle at most.</summary>
    public float fMaxDragImageLen = 500;
    public Color clUnpressedHandsColor = new(1, 1, 1, 0.3f);
    public bool bOutputXEnable = true;
    public bool bOutputYEnable = true;

    /// <summary>Seconds since the last tap. The hero attacks on a tap.</summary>
    [NotData]
    public float fLastTapEllaps = LongAgo;

    [NotData]
    public JoystickTouch mTouch1 = new();

    /// <summary>The position of the background in the template.</summary>
    [NotData]
    public Vector2 vBGOriCenter_OnAwake;

    /// <summary>The position of the background while nobody touches it, as the player has set it.</summary>
    [NotData]
    public Vector2 vBGOriCenter;

    [NotData]
    public Vector2 vOriCenter;

    [NotData]
    public UiRect? canvas_root_cached;

    [NotData]
    public float fRootWidth = 1920;

    [NotData]
    public float fRootHeight = 1080;

    /// <summary>
    /// To simulate a tap at <see cref="vSimulateTouchPos"/>, set this to the delay in seconds. The next step reads it
    /// and sets it back to 0.
    /// </summary>
    [NotData]
    public float fSimulateTouchTimeCountDown;

    /// <summary>Seconds that a simulated tap lasts.</summary>
    [NotData]
    public float fSimulateTouchHoldTime = 0.1f;

    [NotData]
    public int nSimulateTouchID;

    [NotData]
    public Vector2 vSimulateTouchPos;

    public Vector2 vCurDrag => mTouch1.vCurDrag;
    public Vector2 vCurDragUnNormalized => mTouch1.vDragAccumulate;
    public bool bIsDirPressed => mTouch1.bPressing;

    protected override void OnCreated()
    {
        if (imBG.IsAlive())
            vBGOriCenter_OnAwake = vBGOriCenter = new(imBG.Node.LocalPosition.X, imBG.Node.LocalPosition.Y);
    }

    protected override void OnFirstStep()
    {
        if (Node.Get<UiRect>() is { } pad)
            vOriCenter = pad.Rect.Center;
        anmClick.Show(false);
        MeasureRoot();
        Draw.Resized += MeasureRoot;
    }

    protected override void OnRemoved() => Draw.Resized -= MeasureRoot;

    void MeasureRoot()
    {
        canvas_root_cached = UIUtils.GetUIRootCanvas()?.Get<UiRect>();
        if (canvas_root_cached is { Rect: { Width: > 0, Height: > 0 } root })
        {
            fRootWidth = root.Width;
            fRootHeight = root.Height;
        }
    }

    protected override void OnDisabled()
    {
        mTouch1.Reset(vOriCenter);
        fLastTapEllaps = LongAgo;
    }

    public void SetEnableAxis(bool x, bool y)
    {
        bOutputXEnable = x;
        bOutputYEnable = y;
    }

    public void ApplyBattleSkillInputSettings(FunctionParamSet inpset)
    {
        if (imBG.IsAlive())
            vBGOriCenter = new(
                inpset.SafeF("jsx", vBGOriCenter_OnAwake.X),
                inpset.SafeF("jsy", vBGOriCenter_OnAwake.Y)
            );
    }

    public virtual void OnPointerDown(PointerEvent eventData) => OnPressDown(eventData.Position, eventData.Id);

    public virtual void OnPointerUp(PointerEvent eventData) => OnPressUp(eventData.Position, eventData.Id);

    public virtual void OnDrag(PointerEvent eventData) => OnDrag(eventData.Position, eventData.Id, eventData.Delta);

    bool Follows(int id) => Node.IsLive && mTouch1.bPressing && id == mTouch1.nLastDragTouchID;

    /// <summary>Starts to follow a finger. If the joystick already follows one, a second finger only taps.</summary>
    public void OnPressDown(Vector2 p, int id)
    {
        if (!Node.IsLive)
            return;

        if (mTouch1.bPressing)
        {
            DoTap(p);
            return;
        }
        mTouch1.fPressDuration = 0;
        mTouch1.bLastDragSucc = false;
        mTouch1.bPressing = true;
        mTouch1.nLastDragTouchID = id;
        mTouch1.vBeginTouch = mTouch1.vCurCenter = p;
    }

    public void OnDrag(Vector2 p, int id, Vector2 delta)
    {
        if (!Follows(id))
            return;

        var d = p - mTouch1.vCurCenter;
        if (d.Length() < fMinOffset)
        {
            mTouch1.vDragAccumulate = mTouch1.vCurDrag = default;
            return;
        }
        if (!bOutputXEnable)
            d.X = 0;
        if (!bOutputYEnable)
            d.Y = 0;
        mTouch1.vDragAccumulate = d;
        mTouch1.vCurDrag = Num.Unit(d);
        mTouch1.bLastDragSucc = true;
    }

    public void OnPressUp(Vector2 p, int id)
    {
        if (!Follows(id))
            return;

        bool wasBrief = mTouch1.fPressDuration < ClientSettings.fJoystickDragTapTime;
        bool stayedClose = mTouch1.vDragAccumulate.Length() < ClientSettings.fJoystickDragTapDist;
        if (wasBrief && stayedClose)
            DoTap(p);
        mTouch1.Reset(vOriCenter);
    }

    /// <summary>Ends the press without a tap.</summary>
    public void OnDragEnd(int id)
    {
        if (Follows(id))
            mTouch1.Reset(vOriCenter);
    }

    public void DoTap(Vector2 p)
    {
        fLastTapEllaps = 0;
        if (!anmClick.IsAlive())
            return;

        anmClick.Node.LocalPosition = OnCanvas(p);
        anmClick.Restart();
    }

    /// <summary>A point of the screen in units of the canvas, both counted from the lower left.</summary>
    Vector3 OnCanvas(Vector2 screen) => new(screen * (fRootWidth / Draw.Width), 0);

    protected override void OnStep()
    {
        if (mTouch1.bPressing)
            mTouch1.fPressDuration += Clock.Delta;
        DrawPad();
        fLastTapEllaps += Clock.Delta;
        if (fSimulateTouchTimeCountDown <= 0)
            return;

        Run(crSimulateTap(fSimulateTouchTimeCountDown));
        fSimulateTouchTimeCountDown = 0;
    }

    void DrawPad()
    {
        bool dragged = mTouch1.bPressing && mTouch1.vDragAccumulate.Length() > fMinOffset;
        Place(imBG, dragged, dragged ? OnCanvas(mTouch1.vCurCenter) : new(vBGOriCenter, 0));
        Place(imRotatorHand, dragged, dragged ? new(KnobOffset().NotLongerThan(fMaxDragImageLen), 0) : default);
    }

    /// <summary>
    /// Keys pull the stick only just out of its dead zone. Its knob is drawn further out, or nobody would see it.
    /// </summary>
    Vector2 KnobOffset() =>
        mTouch1.nLastDragTouchID == BattleKeys.Pointer
            ? mTouch1.vCurDrag * BattleKeys.ShownPull
            : mTouch1.vDragAccumulate;

    void Place(Graphic? part, bool dragged, Vector3 at)
    {
        if (!part.IsAlive())
            return;

        part.Color = dragged ? Color.White : clUnpressedHandsColor;
        part.Node.LocalPosition = at;
    }

    IEnumerator<Wait> crSimulateTap(float delay)
    {
        yield return Wait.Seconds(delay);
        OnPressDown(vSimulateTouchPos, nSimulateTouchID);
        yield return Wait.Seconds(fSimulateTouchHoldTime);
        OnPressUp(vSimulateTouchPos, nSimulateTouchID);
    }
}
