namespace Orvel;

public partial class AIBTreeGraph
{
}
