namespace Orvel;

public partial class PlayerActWingConf
{
}
