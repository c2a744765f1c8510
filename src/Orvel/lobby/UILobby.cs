namespace Orvel;

public partial class UILobby : UIView
{
    public void OnKeyBack() { }

    public UISplashScreen? mSplashScreen;
}
