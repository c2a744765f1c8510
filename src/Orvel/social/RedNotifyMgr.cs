namespace Orvel;

public partial class RedNotifyMgr
{
}
