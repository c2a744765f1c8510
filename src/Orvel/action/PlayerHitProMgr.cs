namespace Orvel;

public partial class PlayerHitProMgr
{
}
