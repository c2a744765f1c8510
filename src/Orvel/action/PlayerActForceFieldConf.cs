namespace Orvel;

public partial class PlayerActForceFieldConf
{
}
