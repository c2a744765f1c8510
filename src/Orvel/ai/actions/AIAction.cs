namespace Orvel;

/// <summary>A small thing that an AI has its character do, one after the other. It steers only through the character's controller.</summary>
public abstract class AIAction
{
    /// <summary>Steps near enough to a place.</summary>
    public const float fAIMoveMargin = 0.2f;

    public PlayerAI? mOwner;
    public PlayerObj? mPlayer;

    /// <summary>Seconds at the head of the queue.</summary>
    public float mfActionTimer;

    public void SetOwner(PlayerAI? owner)
    {
        mOwner = owner;
        mPlayer = owner?.mPlayer;
    }

    public virtual void UpdateFirst() { }

    public virtual void Update(float dt)
    {
        bool first = mfActionTimer <= 0;
        mfActionTimer += dt;
        if (first)
            UpdateFirst();
    }

    public virtual bool IsEnd() => true;

    /// <summary>Ready for another use. It may come while the action's own update runs: what follows there has to bear it.</summary>
    public virtual void Release() => SetOwner(null);

    public virtual void DrawGizmos() { }
}
