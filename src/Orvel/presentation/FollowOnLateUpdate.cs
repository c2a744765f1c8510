namespace Orvel;

/// <summary>Stays where another object is and turns with it.</summary>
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
