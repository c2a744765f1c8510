/*
 * Refers to a node to follow, null until one is assigned.
 */
namespace Orvel;

public partial class FollowFly : Component
{
    public Node? trFollow;
}
