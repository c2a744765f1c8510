namespace Orvel;

/// <summary>Covers the screen while the connection is being restored.</summary>
public sealed class UIDisconnectTip : Component
{
    static Node? _gocur;

    /// <summary>Whether the tip is on screen.</summary>
    public static bool bBlockAll;

    /// <summary>The text of the last <see cref="ShowMsg"/>. An empty text hides the tip.</summary>
    public static string sLastMsg = "";

    static UIDisconnectTip() => StaticState.Register(() => (_gocur, bBlockAll, sLastMsg) = (null, false, ""));

    public UITextLocalize? ltxtMsg;

    public static Node? GetCur() => _gocur.IsAlive() ? _gocur : null;

    public static void ShowMsg(string msg)
    {
        sLastMsg = msg;
        UIView? view = Lobby.UI;
        view ??= Battle.UI;
        view ??= LoginMode.UI;
        if (!view.IsAlive())
            return;

        if (GetCur() == null)
            _gocur = UIFormRes.LoadUIObjectFromBundle("", "UIDisconnectTip", view.trAnchorFormModal);
        if (GetCur() is not { } tip)
            return;

        bBlockAll = !string.IsNullOrEmpty(msg);
        tip.Active = bBlockAll;
        if (bBlockAll && tip.Get<UIDisconnectTip>()?.ltxtMsg is { IsLive: true } label)
            label.Text = msg;
    }

    // The scene may go, and the tip with it, before the connection is back.
    protected override void OnRemoved()
    {
        if (_gocur != Node)
            return;

        _gocur = null;
        bBlockAll = false;
    }
}
