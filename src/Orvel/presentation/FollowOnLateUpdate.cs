namespace Orvel;

public partial class FollowOnLateUpdate : Component
{
    public Node? trFollow;
}
