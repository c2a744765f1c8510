namespace Orvel;

public partial class PlayerDieEffectConfMgr
{
}
