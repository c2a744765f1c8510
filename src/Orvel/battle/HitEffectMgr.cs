namespace Orvel;

public partial class HitEffectMgr
{
}
