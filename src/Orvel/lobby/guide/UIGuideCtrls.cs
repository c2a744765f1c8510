/*
 * Gives guides one place to show, move and hide their helpers. OnCreated links the mask's clicks
 * to OnClickMask and hides everything, so a guide starts from an empty screen. After ShowMask or
 * ShowMaskByRect, MaskClicked tells whether the opening has been clicked; that flag is kept in the
 * mask itself. Methods do nothing if the part that they need is missing.
 */
namespace Orvel;

/// <summary>
/// What guides show over all screens: a mask with an opening, a hint where to tap, a tip, an arrow and a speech
/// bubble. Scripts show and hide these parts.
/// </summary>
public sealed partial class UIGuideCtrls : Component
{
    public UIGuideMask? mMask;
    public Node? goTipClick;
    public Node? goTipTxt;
    public UITextLocalize? ltxtTip;
    public Node? trArrow;

    /// <summary>The arrow's scale is the distance that the arrow spans, multiplied by this.</summary>
    public float fArrowPosG2Scale = 0.1f;

    /// <summary>Covers the screen and takes its clicks.</summary>
    public Node? goClickProtect;

    /// <summary>Each row blocks the clicks on one widget.</summary>
    public UIList? uilstForbidClick;

    protected override void OnCreated()
    {
        if (mMask.IsAlive())
        {
            // UIGuideMask.OnClickCenter sends the event of this name to this node, which is how a
            // click on the opening reaches OnClickMask.
            mMask.goEvent = Node;
            mMask.sEventFunc = nameof(OnClickMask);
        }
        HideAll();
    }

    public void HideAll()
    {
        mMask.Show(false);
        goTipClick.Show(false);
        goTipTxt.Show(false);
        HideBubble();
        for (int dir = 0; dir < Directions; dir++)
            GetBubbleContainerByDir(dir).Show(false);
        trArrow.Show(false);
        goClickProtect.Show(false);
        goFastForwardTypeWriter.Show(false);
        ClearForbidClick();
    }

    /// <summary>
    /// Stays true after a click on the opening until HideMask or a caller clears it; showing the
    /// mask again does not. OnClickMask takes the flag back if the click only completed a text.
    /// Without a mask it reads false, and writes are dropped.
    /// </summary>
    public bool MaskClicked
    {
        get => mMask.IsAlive() && mMask.bClicked;
        set
        {
            if (mMask.IsAlive())
                mMask.bClicked = value;
        }
    }

    /// <summary>Without a widget, the opening of the mask stays where it was.</summary>
    public void ShowMask(Component? comp)
    {
        if (!mMask.IsAlive())
            return;

        mMask.Show(true);
        if (comp.IsAlive())
            mMask.SetToWidget(comp.Node);
    }

    /// <summary>
    /// Places the opening in local coordinates, whereas ShowMask uses the world position of a
    /// widget. The extents change nothing, since UIGuideMask.SetRect ignores them.
    /// </summary>
    public void ShowMaskByRect(float x, float y, float extx, float exty)
    {
        if (!mMask.IsAlive())
            return;

        mMask.Show(true);
        mMask.SetRect(new(x, y, 0), new(extx, exty, 0));
    }

    public void HideMask()
    {
        mMask.Show(false);
        MaskClicked = false;
    }

    /// <summary>
    /// Scales the mask's whole node, not just its click areas. HideMask leaves the scale alone, so
    /// it also applies to later masks until ResetMaskClickSize is called.
    /// </summary>
    public void SetMaskClickSize(float v)
    {
        if (mMask.IsAlive())
            mMask.Node.LocalScale = new(v);
    }

    public void ResetMaskClickSize() => SetMaskClickSize(1);

    public void ShowTipClick(Component? comp, float scale)
    {
        if (!goTipClick.IsAlive() || !comp.IsAlive())
            return;

        goTipClick.Active = true;
        goTipClick.Position = comp.Node.Position;
        goTipClick.LocalScale = new(scale);
    }

    /// <summary>
    /// The position is local to the parent of the hint, unlike in ShowTipClick, which copies the
    /// world position of a widget.
    /// </summary>
    public void ShowTipClickByPos(float x, float y, float scale)
    {
        if (!goTipClick.IsAlive())
            return;

        goTipClick.Active = true;
        goTipClick.LocalPosition = new(x, y, 0);
        goTipClick.LocalScale = new(scale);
    }

    public void HideTipClick() => goTipClick.Show(false);

    public void ShowTipText(string s)
    {
        if (!goTipTxt.IsAlive() || !ltxtTip.IsAlive())
            return;

        goTipTxt.Active = !string.IsNullOrEmpty(s);
        if (goTipTxt.Active)
            ltxtTip.Text = s;
    }

    public void ShowArrow(Vector3 vFrom, Vector3 vDest)
    {
        if (!trArrow.IsAlive())
            return;

        var way = vDest - vFrom;
        trArrow.Active = true;
        trArrow.Position = vFrom;
        trArrow.LocalEuler = new(0, 0, 90 - UIUtils.DeltaPos2Angle(way.X, way.Y));
        // From (0, 0, 0) to (30, 40, 0) the distance is 50, so the default factor of 0.1 gives a
        // scale of 5.
        trArrow.LocalScale = new(way.Length() * fArrowPosG2Scale);
    }

    public void HideArrow() => trArrow.Show(false);

    public void ClickProtectEnable() => goClickProtect.Show(true);

    public void ClickProtectDisable() => goClickProtect.Show(false);

    /// <summary>Lays a blocker over a widget.</summary>
    public Node? ShowForbidClick(Component? comp, string sEvent)
    {
        if (!uilstForbidClick.IsAlive() || comp?.Node.Get<UiRect>() is not { } target)
            return null;
        if (uilstForbidClick.DuplicateAppendOne()?.Node is not { } row || row.Get<UiRect>() is not { } blocker)
            return null;

        // With equal pivots, equal positions make the two rectangles coincide, so the pivot has to
        // be copied as well as the position.
        blocker.Pivot = target.Pivot;
        row.Position = target.Node.Position;
        // The widget's world scale is taken relative to that of this component: 2 over 0.5 gives a
        // local scale of 4. Only x is compared, and an own scale of zero gives 1 instead of a
        // division by zero.
        float ownScale = Node.WorldScale.X;
        row.LocalScale = new(ownScale != 0 ? target.Node.WorldScale.X / ownScale : 1);
        blocker.SetSize(0, target.Rect.Width);
        blocker.SetSize(1, target.Rect.Height);
        if (Node.Get<UIButtonLua>() is { } button)
            button.sEvent = sEvent;
        return row;
    }

    public void ClearForbidClick() => uilstForbidClick.Rows(0);
}
