namespace Orvel;

/// <summary>
/// Makes a button springy: its scale follows one curve when it is pressed, and another when it is released.
/// </summary>
public sealed class UIButtonScaleCurve : Component, IPointerDown, IPointerUp
{
    /// <summary>The node that is scaled. If null, it is the component's own.</summary>
    public Node? tweenTarget;

    /// <summary>The target's absolute scale over the seconds since the button was pressed.</summary>
    public Curve cvScalePress = new(new CurveKey(0, 1), new(0.1f, 0.9f));
    public Curve cvScaleUnpress = new(new CurveKey(0, 1), new(0.14f, 1.04f), new(0.22f, 1));

    [NotData]
    public bool mStarted;

    [NotData]
    public bool bAnimating;

    [NotData]
    public bool bIsPressing;

    /// <summary>The target's scale when the button is not pressed.</summary>
    [NotData]
    public Vector3 vOriScaleUnpress = Vector3.One;

    [NotData]
    public float fPlayTime;

    [NotData]
    public float fCurveUnpressEndTime;

    [NotData]
    public float fCurvePressEndTime;

    protected override void OnCreated()
    {
        tweenTarget ??= Node;
        vOriScaleUnpress = tweenTarget.LocalScale;
    }

    protected override void OnFirstStep() => Start();

    void Start()
    {
        if (mStarted)
            return;

        mStarted = true;
        GameUtils.GetCurveTimeBound(cvScalePress, out _, out fCurvePressEndTime);
        GameUtils.GetCurveTimeBound(cvScaleUnpress, out _, out fCurveUnpressEndTime);
        fPlayTime = 0;
        bAnimating = false;
    }

    protected override void OnEnabled()
    {
        if (tweenTarget.IsAlive())
            tweenTarget.LocalScale = vOriScaleUnpress;
    }

    protected override void OnDisabled()
    {
        if (mStarted && tweenTarget.IsAlive() && tweenTarget.Get<TweenScale>() is { } tween)
        {
            tweenTarget.LocalScale = vOriScaleUnpress;
            tween.Active = false;
        }
        bAnimating = false;
    }

    public void OnPointerDown(PointerEvent eventData) => Press(true);

    public void OnPointerUp(PointerEvent eventData) => Press(false);

    void Press(bool isDown)
    {
        if (!IsLive)
            return;

        Start();
        bIsPressing = isDown;
        StartPlay();

        // Back to full size at once. The release is a click only if the finger is over the button, and a finger at the
        // edge would miss a button that is still shrunk.
        if (!isDown && tweenTarget.IsAlive())
            tweenTarget.LocalScale = vOriScaleUnpress;
    }

    public void StartPlay()
    {
        fPlayTime = 0;
        bAnimating = true;
    }

    protected override void OnStep()
    {
        if (!bAnimating || !tweenTarget.IsAlive())
            return;

        fPlayTime += Clock.Delta;
        bAnimating = bIsPressing || fPlayTime <= fCurveUnpressEndTime;
        tweenTarget.LocalScale = bAnimating
            ? new((bIsPressing ? cvScalePress : cvScaleUnpress).At(fPlayTime))
            : vOriScaleUnpress;
    }
}
