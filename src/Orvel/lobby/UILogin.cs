namespace Orvel;

public partial class UILogin : UIView
{
}
