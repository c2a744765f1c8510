namespace Orvel;

/// <summary>
/// Moves its node to a position, fast at first and slower as it comes near. The component is active only while the node
/// moves.
/// </summary>
public sealed class UISmoothMove : Component
{
    const float Beat = 0.05f;

    public float fMaxSpeed = 9999;

    /// <summary>
    /// Every 0.05 seconds, the remaining distance shrinks by this many twentieths. At 0 the node does not move.
    /// </summary>
    public float fEaseOutFactor;

    /// <summary>The node that is notified on arrival.</summary>
    public Node? goEvent;
    public string sFinishMoveFunc = "";

    /// <summary>The node has arrived when it is closer to its destination than this.</summary>
    public float fMargin = 1;
    public Vector3 vDest;

    bool moves;

    public float fDistToDest { get; private set; }

    protected override void OnCreated() => Active = moves;

    public void BeginMove(Vector3 dest)
    {
        moves = Active = true;
        vDest = dest;
    }

    public void TeleportToArrive()
    {
        Node.LocalPosition = vDest;
        fDistToDest = 0;
        moves = Active = false;
        goEvent?.Send(sFinishMoveFunc, Node, required: true);
    }

    protected override void OnStep()
    {
        float time = Clock.Delta;
        if (time <= 0)
            return;

        var way = vDest - Node.LocalPosition;
        fDistToDest = way.Length();
        float keep = MathF.Pow(Math.Max(0, 1 - Beat * fEaseOutFactor), time / Beat);
        float step = Math.Min(fDistToDest * (1 - keep), fMaxSpeed * time);
        if (fDistToDest < fMargin || step >= fDistToDest + fMargin)
            TeleportToArrive();
        else
            Node.LocalPosition += Num.Unit(way) * step;
    }
}
