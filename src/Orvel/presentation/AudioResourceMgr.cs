namespace Orvel;

public partial class AudioResourceMgr : BundleAndResourceMgr
{
}
