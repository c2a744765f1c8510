namespace Orvel;

/// <summary>
/// Keeps an effect at another object, or stretches it from there to a second one, without which it is not seen.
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
