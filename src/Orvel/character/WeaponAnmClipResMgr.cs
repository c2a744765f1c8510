namespace Orvel;

public partial class WeaponAnmClipResMgr : BundleAndResourceMgr
{
}
