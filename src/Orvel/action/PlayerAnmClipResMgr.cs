namespace Orvel;

public partial class PlayerAnmClipResMgr : BundleAndResourceMgr
{
}
