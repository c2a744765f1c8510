namespace Orvel;

public partial class AIBTreeNode
{
}
