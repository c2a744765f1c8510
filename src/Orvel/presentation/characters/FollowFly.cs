namespace Orvel;

/// <summary>Stays where another object is.</summary>
public sealed class FollowFly : Component
{
    public Node? trFollow;

    Node? authored;

    protected override void OnCreated() => authored = trFollow;

    /// <summary>Lets go of what <see cref="DoStart"/> gave it to follow.</summary>
    internal void ResetToTemplate() => trFollow = authored;

    public void DoStart(Node? trFollow) => this.trFollow = trFollow;

    protected override void OnLateStep()
    {
        if (trFollow.IsAlive())
            Node.Position = trFollow.Position;
    }
}
