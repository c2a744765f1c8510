namespace Orvel;

public partial class PlayerGrab
{
}
