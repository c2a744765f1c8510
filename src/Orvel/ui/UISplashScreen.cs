namespace Orvel;

public partial class UISplashScreen : Component
{
}
