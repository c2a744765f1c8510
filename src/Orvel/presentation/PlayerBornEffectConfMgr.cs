namespace Orvel;

public partial class PlayerBornEffectConfMgr
{
}
