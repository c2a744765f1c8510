namespace Orvel;

public partial class PlayerGhostConf
{
}
