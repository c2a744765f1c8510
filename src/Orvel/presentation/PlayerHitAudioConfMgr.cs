namespace Orvel;

public partial class PlayerHitAudioConfMgr
{
}
