namespace Orvel;

/// <summary>Keeps its node at the position and rotation of another node.</summary>
public sealed class FollowOnLateUpdate : Component
{
    public Node? trFollow;

    protected override void OnLateStep()
    {
        if (!trFollow.IsAlive())
            return;

        Node.Position = trFollow.Position;
        Node.Rotation = trFollow.Rotation;
    }
}
