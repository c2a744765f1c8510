namespace Orvel;

public partial class GuideMgr
{
}
