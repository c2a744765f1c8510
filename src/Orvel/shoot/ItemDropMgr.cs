namespace Orvel;

public partial class ItemDropMgr
{
}
