namespace Orvel;

public partial class PlayerTriggerMgr
{
}
