namespace Orvel;

/// <summary>Shows a line of the tutorial over the lobby and takes the touches there.</summary>
public sealed class UIOpGuideBlocker : Component
{
    public static UIOpGuideBlocker? mUICur;

    static UIOpGuideBlocker() => StaticState.Register(() => mUICur = null);

    public UITextLocalize? txtMsg;

    /// <summary>The guide form leaves the player free to do something else.</summary>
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

    /// <summary>A touch beside the message ends here.</summary>
    public void OnClickBG() { }

    protected override void OnRemoved()
    {
        if (mUICur == this)
            mUICur = null;
    }
}
