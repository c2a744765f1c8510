namespace Orvel;

// What the player does to an item button, and the texts that translators see.
public partial class UIItemButton
{
    /// <summary>The button that was clicked last, on whatever screen.</summary>
    public static UIItemButton? lastClicked;

    static UIItemButton() => StaticState.Register(() => lastClicked = null);

    public virtual void OnPointerDown(PointerEvent eventData)
    {
        if (IsLive)
            _OnPress(true);
    }

    public virtual void OnPointerUp(PointerEvent eventData)
    {
        if (bPressed)
            _OnPress(false);
    }

    public void _OnPress(bool bPress)
    {
        bPressed = bPress;
        if (mAutoViewMode != eAutoViewType.eAutoView_None)
            return;

        if (mItem != null)
            goEvent?.Send(sPressEvent, this);
        nodeEvent?.OnEventWithParam(sPressEvent, ScriptUtils.GetParams1(this));
    }

    public virtual void OnPointerClick(PointerEvent eventData)
    {
        if (!IsLive)
            return;

        lastClicked = this;
        if (mItem != null)
            mItem.isFirstGet = false;
        if (View() && mNodeMode == eIsNeedClickUpdateItemNode.eUpdate)
            TellNode();
    }

    /// <summary>
    /// Opens a screen or popup, or sends the event, as <see cref="mAutoViewMode"/> says. Returns whether
    /// <see cref="TellNode"/> may be called afterwards.
    /// </summary>
    bool View()
    {
        switch (mAutoViewMode)
        {
            case eAutoViewType.eAutoView_ClickMini:
                if (mItem == null)
                    return false;
                HUDInfo.Instance.ShowUIMiniItem(mItem, Node);
                return true;
            case eAutoViewType.eAutoView_Click:
                var fps = new FunctionParamSet(sAutoViewParam);
                fps.Set("Item", mItem);
                fps.Set("Invoker", Node.Get<UiRect>());
                if (Lobby.UI is { } lobby)
                    lobby.InvokeViewItem(fps);
                else
                    Battle.UI?.InvokeViewItem(fps);
                return true;
            default:
                if (goEvent.IsAlive())
                {
                    goEvent.Send(sEvent, this);
                    return false;
                }
                nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(this));
                return true;
        }
    }

    /// <summary>Has the script on the same node add what the button itself does not show.</summary>
    void TellNode() => Node.Get<UILuaNode>()?.OnEventWithParam("ShowItem", ScriptUtils.GetParams2(this, mItem));

    /// <summary>
    /// Asks the server to lock or unlock the item. The button itself changes only when the item is shown again.
    /// </summary>
    public void OnLockStateChange()
    {
        if (mItem == null)
            return;

        int what = lockStateCs?.nLastState == 1 ? EVENT_ITEM_UNLOCK : EVENT_ITEM_LOCK;
        GameSend.SendEventPack(
            new()
            {
                Event = new() { Idx = what, Pid = mItem.id },
            }
        );
    }

    protected override string[] Formats
    {
        get => [sTxtFormat, sTxtFormat2, sRoleClsLimitFormat];
        set => (sTxtFormat, sTxtFormat2, sRoleClsLimitFormat) = (value[0], value[1], value[2]);
    }

    protected override bool AllowsEmptyFormats => true;
}
