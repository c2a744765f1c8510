/*
 * Each step draws a random offset from vOriPos, within a range that shrinks evenly to 0 over fDur
 * seconds. When the time is up, the step puts a zero offset and deactivates the component;
 * StartShake sets it going again.
 */
namespace Orvel;

/// <summary>Shakes its node in x and y for a while, less and less.</summary>
public sealed class Shake : Component
{
    public Vector2 vScale;
    public float fDur;

    [NotData]
    public float fEllaps;

    [NotData]
    public Vector3 vOriPos;

    Sway sway;

    protected override void OnCreated()
    {
        vOriPos = Node.LocalPosition;
        sway = default;
        sway.Put(Node, ref vOriPos, default);
    }

    protected override void OnRenewed()
    {
        fEllaps = 0;
        OnCreated();
    }

    public void StartShake(Vector2 scale, float fDur)
    {
        vScale = scale;
        this.fDur = fDur;
        fEllaps = 0;
        Active = true;
    }

    protected override void OnStep()
    {
        fEllaps += Clock.Delta;
        if (fEllaps >= fDur)
        {
            sway.Put(Node, ref vOriPos, default);
            Active = false;
            return;
        }
        // A duration of 0 has already returned above, before this division. With fDur 2 and
        // fEllaps 0.5, the reach is 75% of vScale.
        var reach = vScale * Math.Clamp(1 - fEllaps / fDur, 0, 1);
        sway.Put(Node, ref vOriPos, new(Rng.Range(-reach.X, reach.X), Rng.Range(-reach.Y, reach.Y), 0));
    }
}
