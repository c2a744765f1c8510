namespace Orvel;

public partial class EffectResourceMgr : BundleAndResourceMgr
{
}
