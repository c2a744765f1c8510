namespace Orvel;

public partial class PlayerActSlowMotion
{
}
