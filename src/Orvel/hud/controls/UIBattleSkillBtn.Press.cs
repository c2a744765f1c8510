namespace Orvel;

// What fingers do: a button counts as pressed as long as it is held, and a drag aims the skill.
public partial class UIBattleSkillBtn
{
    const float LongestArrow = 300;

    /// <summary>Real seconds between two tips about the cool-down.</summary>
    const float TipInterval = 3;

    /// <summary>
    /// From <see cref="vDragDirRefStart"/> to the finger, in the button's local space; zero before the finger has moved
    /// far enough.
    /// </summary>
    [NotData]
    public Vector2 vDragDelta;

    /// <summary>Where the finger came down, in the button's local space.</summary>
    [NotData]
    public Vector2 vDragStart;

    /// <summary>
    /// The point from which a drag is measured, in the button's local space: <see cref="vDragStart"/>, or the middle of
    /// the button.
    /// </summary>
    [NotData]
    public Vector2 vDragDirRefStart;

    [NotData]
    public bool bCurPressed;

    /// <summary>
    /// Whether the finger is still near the point where it came down. Such small movements are no drag yet.
    /// </summary>
    [NotData]
    public bool bUseStartDragLimitRange = true;

    [NotData]
    public float _fLastTipCDTime;

    protected override void OnEnabled() => ForceUnpress();

    protected override void OnDisabled() => ForceUnpress();

    public bool IsSkillBtnPressed() => bCurPressed;

    public void ForceUnpress() => bCurPressed = false;

    public Vector2 GetDragVector() => vDragDelta.Length() >= fMinDragFromCenterDist ? vDragDelta : default;

    public virtual void OnPointerDown(PointerEvent eventData)
    {
        bCurPressed = bCanPress;
        if (!bCanPress)
            return;

        if (efClick.IsAlive() && efClick.mEfObj is { arPS: [{ } sparks, ..] })
            sparks.Emit(1);
        vDragStart = PointUnder(eventData);
        vDragDirRefStart = bChangableDragStart ? vDragStart : default;
        vDragDelta = default;
        UpdateGoDragPos(default);
        if (mSkillChain?.mOwner?.mPlayer.mInput is PlayerInput_Self input)
            input.SetTempHoldKey(mSkillChain.mChainType, fKeepPress, default);
        TellOfCoolDown();
    }

    Vector2 PointUnder(PointerEvent e)
    {
        var local = Node.PointToLocal(UIUtils.ScreenToWorld(new(e.Position, 0)));
        return new(local.X, local.Y);
    }

    void TellOfCoolDown()
    {
        if (!bTipSkillCDInUI || mSkillChain is not { Status: PlayerSkillChain.eChainStatus.cd } chain)
            return;

        // A player who still presses after the cast, or just too early for the next, needs no tip.
        bool justCast = chain.fCoolDownTotal - chain.fCoolDownRemain <= 1;
        bool nearlyReady = chain.fCoolDownRemain <= 0.2f;
        bool toldLately = Clock.Real - _fLastTipCDTime <= TipInterval;
        if (justCast || nearlyReady || toldLately)
            return;

        _fLastTipCDTime = Clock.Real;
        HUDInfo.ShowErrorMsg("冷却中");
    }

    public virtual void OnBeginDrag(PointerEvent eventData)
    {
        vDragDelta = default;
        bUseStartDragLimitRange = true;
    }

    public virtual void OnDrag(PointerEvent eventData)
    {
        if (!bCanPress)
            return;

        var at = PointUnder(eventData);
        if (bUseStartDragLimitRange && Vector2.Distance(at, vDragStart) < fMinDragFromDragStartDist)
        {
            vDragDelta = default;
            return;
        }
        bUseStartDragLimitRange = false;
        vDragDelta = at - vDragDirRefStart;
        UpdateGoDragPos(vDragDelta);
    }

    public virtual void OnPointerUp(PointerEvent eventData)
    {
        ForceUnpress();
        if (!anmReleaseDrag.IsAlive() || vDragDelta.Length() >= fMinDragFromDragStartDist)
            return;

        anmReleaseDrag.Node.LocalPosition = new(vDragDirRefStart, 0);
        anmReleaseDrag.Restart();
    }

    void UpdateGoDragPos(Vector2 d)
    {
        if (goDrag.IsAlive())
            goDrag.LocalPosition = new(d.NotLongerThan(fDragMaxRange), 0);
    }

    void UpdatePressStart()
    {
        bool aimed = bCurPressed && mSkillChain is { CurSkill.skdetail.nShowDrag: > 0, fCoolDownRemain: <= 0 };
        goPressStart.Show(aimed);
        if (aimed && bMovePressStart && goPressStart.IsAlive())
            goPressStart.LocalPosition = new(vDragDirRefStart, 0);
        if (!goDrag.IsAlive() || goDrag.Active == aimed)
            return;

        goDrag.Active = aimed;
        if (aimed)
            UpdateGoDragPos(vDragDelta);
    }

    void UpdateDragImage()
    {
        if (!imDrag.IsAlive())
            return;

        imDrag.Node.Active = bCurPressed;
        if (!bCurPressed)
            return;

        var d = vDragDelta.NotLongerThan(LongestArrow);
        imDrag.Node.LocalPosition = new(vDragDirRefStart + d * 0.5f, 0);
        imDrag.Node.LocalEuler = new(0, 0, -UIUtils.DeltaPos2Angle(d.X, d.Y));
        imDrag.Rect.SetSize(1, imDrag.Rect.Rect.Width + d.Length());
    }
}
