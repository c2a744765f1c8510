namespace Orvel;

public partial class EventMgr
{
}
