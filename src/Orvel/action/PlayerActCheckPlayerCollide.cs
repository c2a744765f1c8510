namespace Orvel;

public partial class PlayerActCheckPlayerCollide
{
}
