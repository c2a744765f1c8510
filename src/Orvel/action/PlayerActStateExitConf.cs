namespace Orvel;

public partial class PlayerActStateExitConf
{
}
