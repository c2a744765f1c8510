namespace Orvel;

/// <summary>Keeps its node at the position of another node.</summary>
public sealed class FollowFly : Component
{
    public Node? trFollow;

    public void DoStart(Node? trFollow) => this.trFollow = trFollow;

    protected override void OnLateStep()
    {
        if (trFollow.IsAlive())
            Node.Position = trFollow.Position;
    }
}
