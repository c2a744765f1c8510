namespace Orvel;

/// <summary>
/// Keeps its node at <see cref="trBind"/>. If <see cref="trBind_Link"/> is set, the node is also stretched to that
/// second node, and hidden while the second node is inactive or destroyed.
/// </summary>
public sealed class EfPersistBind : Component
{
    public Node? trBind;
    public Node? trBind_Link;

    protected override void OnLateStep()
    {
        if (!trBind.IsAlive())
            return;

        Node.Position = trBind.Position;
        if (trBind_Link is null)
        {
            Node.Rotation = trBind.Rotation;
            return;
        }
        Node.Hidden = !trBind_Link.IsLive;
        if (Node.Hidden)
            return;

        Node.LookAt(trBind_Link.Position);
        Node.LocalScale = Node.LocalScale with { Z = Vector3.Distance(trBind.Position, trBind_Link.Position) };
    }
}
