namespace Vorn;

/// <summary>
/// Moves an upright capsule against solids, without gravity. The capsule itself stops no other mover. It stays about
/// <see cref="Skin"/> metres away from solids, the floor included.
/// </summary>
public sealed class CapsuleMover : Component
{
    [Data]
    public float Radius { get; set; } = 0.5f;

    /// <summary>The whole height, including both round ends.</summary>
    [Data]
    public float Height { get; set; } = 2f;

    [Data]
    public float Skin { get; set; } = 0.08f;

    /// <summary>Edges up to this height are walked over, unless the move also goes up.</summary>
    [Data]
    public float StepHeight { get; set; } = 0.3f;

    /// <summary>Ground up to this many degrees is walked up; a walk treats steeper ground as a wall.</summary>
    [Data]
    public float MaxSlope { get; set; } = 45f;

    [Data]
    public Vector3 Center { get; set; }

    /// <summary>
    /// Goes as far as the solids allow: up, then along the ground, then down. Does nothing while the mover is not live.
    /// </summary>
    public ContactSides Move(Vector3 by)
    {
        if (by == Vector3.Zero || !IsLive || Engine.Current?.Solids is not { } world)
            return ContactSides.None;

        var hits = Lists<MoveHit>.Rent();
        var run = new MoveRun(this, world, hits);
        if (by.Y > 0)
            run.GoUpright(by.Y);
        run.Walk(new Vector3(by.X, 0, by.Z), by.Y <= 0);
        if (by.Y < 0)
            run.GoUpright(by.Y);
        Node.Position += run.Moved;
        Tell(hits);
        Lists<MoveHit>.Return(hits);
        return run.Touches;
    }

    void Tell(List<MoveHit> hits)
    {
        if (hits.Count == 0)
            return;

        var listeners = Lists<IMoveHit>.Rent();
        Node.GetAll(listeners);
        for (int i = 0; i < hits.Count; i++)
        {
            var hit = hits[i];
            hit.Body = hit.Solid.Body;
            for (int j = 0; j < listeners.Count; j++)
            {
                try
                {
                    listeners[j].OnMoveHit(hit);
                }
                catch (Exception e)
                {
                    Report.Failure(e, $"{Node.Name}: {listeners[j].GetType().Name}.OnMoveHit");
                }
            }
        }
        Lists<IMoveHit>.Return(listeners);
    }
}
