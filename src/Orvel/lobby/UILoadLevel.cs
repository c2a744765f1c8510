namespace Orvel;

public partial class UILoadLevel : UIView
{
}
