namespace Orvel;

public partial class PlayerActEffEventBroadcastConf
{
}
