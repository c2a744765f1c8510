namespace Orvel;

public partial class UILobby : UIView
{
    public UISplashScreen? mSplashScreen;
}
