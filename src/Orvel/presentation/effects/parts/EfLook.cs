/*
 * Re-aims the node in each late step; without a live target its rotation stays.
 */
namespace Orvel;

/// <summary>Looks at another object.</summary>
public sealed class EfLook : Component
{
    public Node? trLook;

    protected override void OnLateStep()
    {
        if (trLook.IsAlive())
            Node.LookAt(trLook.Position);
    }
}
