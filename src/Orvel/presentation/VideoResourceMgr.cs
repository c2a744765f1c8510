namespace Orvel;

public partial class VideoResourceMgr : BundleAndResourceMgr
{
}
