namespace Orvel;

public partial class GuideActionMgr
{
}
