namespace Orvel;

/// <summary>A base for an AI of pets. Nothing updates it: pets follow their states.</summary>
public class PetAI(PetObj owner)
{
    const float Interval = 1;

    public readonly PetObj mOwner = owner;
    public float fLastUpdate = 9999;

    public virtual void DoUpdate(float dt)
    {
        if (!mOwner.IsAlive())
            return;

        fLastUpdate += dt;
        if (fLastUpdate <= Interval)
            return;

        _UpdateAI();
        fLastUpdate = 0;
    }

    public virtual void _UpdateAI() { }
}
