namespace Orvel;

/// <summary>Stretches a line from its node to a target, and moves a mark to the target.</summary>
public sealed class EfKeepLink : Component
{
    public Node? trTarget;
    public Node? trLine;
    public Node? trHit;
    public bool bSyncScaleAxis;

    protected override void OnLateStep()
    {
        if (!trTarget.IsAlive())
            return;

        var target = trTarget.Position;
        if (trHit.IsAlive())
            trHit.Position = target;
        if (!trLine.IsAlive())
            return;

        trLine.LookAt(target);
        float own = Node.WorldScale.Y;
        float length = own == 0 ? 0 : Vector3.Distance(Node.Position, target) / own;
        trLine.LocalScale = bSyncScaleAxis ? new(length) : trLine.LocalScale with { Z = length };
    }
}
