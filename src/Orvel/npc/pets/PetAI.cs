namespace Orvel;

/// <summary>A place for thoughts of a pet's own. Nothing steps it: pets go by their states.</summary>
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
