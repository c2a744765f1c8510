namespace Orvel;

public partial class PlayerActHideOthers
{
}
