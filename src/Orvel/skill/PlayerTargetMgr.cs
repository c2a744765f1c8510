namespace Orvel;

public partial class PlayerTargetMgr
{
}
