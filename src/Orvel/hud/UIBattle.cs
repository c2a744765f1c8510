namespace Orvel;

public partial class UIBattle : UIView
{
}
