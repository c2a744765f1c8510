/*
 * A tree node around a cost record, null until one is assigned.
 */
namespace Orvel;

public partial class GameItemCost : DataTreeNode
{
    public Entity.Cost? src;
}
