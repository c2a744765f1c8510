/*
 * Declares only state for bundles and resources: directory strings and a list that start empty
 * rather than null, and nested types of plain fields.
 */
namespace Orvel;

public partial class BundleAndResourceMgr
{
    public string sBundleDir = "";
    public string sResourcesDir = "";
    public List<string> lstRemoveK = [];

    public partial class BundleCached
    {
        public int nLastVisitedHomeJumps;
    }

    public partial class ResIndexItem
    {
        public string sBundle = "";
        public string sResName = "";
    }

    public partial struct ResNode
    {
        public int nLastVisitedHomeJumps;
    }
}
