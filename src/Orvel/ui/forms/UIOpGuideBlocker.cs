namespace Orvel;

/// <summary>Shows a line of the tutorial over the lobby. Meanwhile, touches do not reach the lobby.</summary>
public sealed class UIOpGuideBlocker : Component
{
    public static UIOpGuideBlocker? mUICur;

    static UIOpGuideBlocker() => StaticState.Register(() => mUICur = null);

    public UITextLocalize? txtMsg;

    /// <summary>False while the tutorial's form is on screen.</summary>
    public static bool CanInterrupt => !FunctionGuideStatus.IsBlockingInput;

    public static void ShowUI(string msg)
    {
        if (Lobby.UI is not { } lobby)
            return;

        if (!mUICur.IsAlive())
            mUICur = UIFormRes
                .LoadUIObjectFromBundle("", "UIOpGuideBlocker", lobby.trAnchorFormModal)
                ?.Get<UIOpGuideBlocker>();
        if (!mUICur.IsAlive())
            return;

        mUICur.Node.Active = true;
        if (mUICur.txtMsg.IsAlive())
            mUICur.txtMsg.Text = msg;
    }

    public static void HideUI()
    {
        mUICur.Show(false);
    }

    /// <summary>Does nothing: touches next to the message have no effect.</summary>
    public void OnClickBG() { }

    protected override void OnRemoved()
    {
        if (mUICur == this)
            mUICur = null;
    }
}
