namespace Orvel;

// How the chain swings.
public partial class DrevinDynamicBone
{
    const int Passes = 10;
    const float DampTime = 0.02f;
    const float SmallestTick = 0.001f;

    public void DoSimulate(float dtime)
    {
        if (bones == null)
            return;

        if (bAutoApplyParamsToBones)
            _ApplyParamsToBones();
        ResetTransforms();
        float tick = MathF.Max(minUpdateTick, SmallestTick);
        frameDeltaTime = MathF.Min(dtime, maxUpdateTickPerFrame);
        while (frameDeltaTime > 2 * tick)
        {
            UpdateBoneChain(tick);
            frameDeltaTime -= tick;
        }
        if (frameDeltaTime > 0)
            UpdateBoneChain(frameDeltaTime);
        frameDeltaTime = 0;
        ApplyTransform();
    }

    /// <summary>
    /// For a model that was teleported: simulates a frame, and then takes the joints' speed away. The chain still
    /// swings after the jump, but less than it would otherwise.
    /// </summary>
    public void OnTeleport()
    {
        DoSimulate(1);
        foreach (var p in bones ?? [])
            p.prevPosition = p.position;
    }

    /// <summary>Returns the bones to the pose in which the chain was built.</summary>
    public void ResetTransforms()
    {
        foreach (var p in bones!)
        {
            if (!p.transform.IsAlive())
                continue;

            p.transform.LocalPosition = p.initLocalPosition;
            p.transform.LocalRotation = p.initLocalRotation;
        }
    }

    /// <summary>Updates <see cref="BoneParticle.rest"/> to the model's present pose.</summary>
    void MeasureRest()
    {
        foreach (var p in bones!)
            if (p.parent?.transform is { } above)
                p.rest = above.PointToWorld(p.initLocalPosition) - above.Position;
    }

    /// <summary>Simulates one tick of <paramref name="h"/> seconds.</summary>
    public void UpdateBoneChain(float h)
    {
        MeasureRest();
        AccumulateForces();
        Verlet(h);
        for (int i = 0; i < Passes; i++)
            ApplyConstraint();
    }

    public void AccumulateForces()
    {
        foreach (var p in bones!)
            p.force = gravity + externalForce;
    }

    public void Verlet(float h)
    {
        foreach (var p in bones!)
        {
            var before = p.position;
            if (!p.IsHeld)
            {
                var carried = (p.position - p.prevPosition) * (1 - p.damp * h / DampTime);
                p.position += carried + p.force * (p.InvMass * h * h);
            }
            else if (p.transform != null)
                p.position = p.transform.Position;
            else
                p.position = p.parent!.position + p.rest;
            p.prevPosition = before;
        }
    }

    /// <summary>
    /// One pass: each bone bends back towards its rest, keeps its length and stays out of the colliders.
    /// </summary>
    public void ApplyConstraint()
    {
        foreach (var p in bones!)
        {
            if (p.parent is not { } above || p.IsHeld)
                continue;

            float length = Vector3.Distance(p.position, above.position);
            p.position = Num.Lerp(p.position, above.position + p.rest, p.stiffnessBend);
            var way = p.position - above.position;
            float bent = way.Length();
            if (bent > 0 && length > 0)
            {
                way *= length / bent;
                p.position = above.position + way;
                var pull =
                    way * (p.stiffnessStretch * (length - p.boneInitLength) / (length * (above.InvMass + p.InvMass)));
                above.position += pull * above.InvMass;
                p.position -= pull * p.InvMass;
            }
            for (int i = 0; i < colliders.Count; i++)
                if (colliders[i].IsAlive())
                    colliders[i].Collide(ref p.position, p.radius);
        }
    }

    /// <summary>Moves and turns the bones to match their joints. A bone with several children does not turn.</summary>
    public void ApplyTransform()
    {
        foreach (var p in bones!)
        {
            if (p.IsHeld || p.parent is not { transform: { } bone } above)
                continue;

            if (above.children.Count <= 1)
            {
                var from = bone.DirToWorld(p.transform?.LocalPosition ?? p.initLocalPosition);
                bone.Rotation = Quaternion.Normalize(Num.FromTo(from, p.position - above.position) * bone.Rotation);
            }
            if (p.transform != null)
                p.transform.Position = p.position;
        }
    }
}
