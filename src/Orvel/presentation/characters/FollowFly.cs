namespace Orvel;

/// <summary>Stays where another object is.</summary>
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
