namespace Orvel;

public partial class AIBTreeGraphDataMgr
{
}
