namespace Orvel;

public partial class PlayerUstateAttr
{
}
