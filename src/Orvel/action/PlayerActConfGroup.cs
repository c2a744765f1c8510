namespace Orvel;

public partial class PlayerActConfGroup
{
}
