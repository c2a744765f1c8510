namespace Orvel;

public partial class PlayerHitSpecFlagMgr
{
}
