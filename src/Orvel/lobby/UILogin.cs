namespace Orvel;

public partial class UILogin : UIView
{
    public static new UILogin? Cur => UIView.Cur as UILogin;

    public void OnDisconnect() { }

    public void OnKeyBack() { }
}
