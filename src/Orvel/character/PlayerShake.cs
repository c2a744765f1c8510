namespace Orvel;

/// <summary>Shakes a character's model from side to side, ever more weakly, and then removes itself.</summary>
public sealed class PlayerShake : Component
{
    public Node? trTarget;

    /// <summary>The largest displacement in metres, along x and z.</summary>
    public Vector2 vShakeMag;

    /// <summary>Seconds until the shake has died away.</summary>
    public float fDuration;

    /// <summary>Seconds between two changes of side.</summary>
    public float fInterval;

    public float fTime;
    public float fTimeSinceLastShake;
    public bool bRight;

    protected override void OnStep()
    {
        fTime += Clock.Delta;
        if (fTime >= fDuration)
        {
            Active = false;
            Engine.Destroy(this);
            return;
        }
        if (!trTarget.IsAlive())
            return;

        fTimeSinceLastShake += Clock.Delta;
        if (fTimeSinceLastShake < fInterval)
            return;

        fTimeSinceLastShake = 0;
        float strength = 1 - fTime / fDuration;
        if (!bRight)
            strength = -strength;
        trTarget.LocalPosition = new(strength * vShakeMag.X, 0, strength * vShakeMag.Y);
        bRight = !bRight;
    }

    protected override void OnDisabled()
    {
        if (trTarget.IsAlive())
            trTarget.LocalPosition = default;
    }
}
