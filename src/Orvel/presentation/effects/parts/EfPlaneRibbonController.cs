namespace Orvel;

/// <summary>Points a flat ribbon at a moving tip. The ribbon's width depends on how fast its parent turns it.</summary>
public sealed class EfPlaneRibbonController : Component
{
    /// <summary>The moving tip that the ribbon points at.</summary>
    public Node? trUpwardsRef;

    /// <summary>The part that is widened.</summary>
    public Node? trScaler;

    /// <summary>
    /// The ribbon's width for each angle, in degrees, by which its parent has turned it since the last frame.
    /// </summary>
    public Curve cvRotAngle2Size = new();
    Vector3 vLastTipPos;
    Quaternion qLastRot = new(0, 0, 0, 0);

    protected override void OnRenewed()
    {
        vLastTipPos = default;
        qLastRot = default;
    }

    protected override void OnLateStep()
    {
        float same = MathF.Min(MathF.Abs(Quaternion.Dot(qLastRot, Node.Rotation)), 1);
        if (trScaler.IsAlive())
            trScaler.LocalScale = new(1, cvRotAngle2Size.At(2 * MathF.Acos(same) * Num.RadToDeg), 1);
        if (!trUpwardsRef.IsAlive())
            return;

        var tip = trUpwardsRef.Position;
        Node.LookAt(tip, Num.Unit(tip - vLastTipPos));
        vLastTipPos = tip;
        qLastRot = Node.Rotation;
    }
}
