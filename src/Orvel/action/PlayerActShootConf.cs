namespace Orvel;

public partial class PlayerActShootConf
{
}
