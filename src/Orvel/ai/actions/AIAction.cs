namespace Orvel;

/// <summary>
/// One step of an AI's plan, such as a walk or an attack. Walks steer the character through its
/// <see cref="PlayerInput"/>.
/// </summary>
public abstract class AIAction
{
    /// <summary>The tolerance with which a walk counts as arrived.</summary>
    public const float fAIMoveMargin = 0.2f;

    public PlayerAI? mOwner;
    public PlayerObj? mPlayer;

    /// <summary>Seconds since the action began; 0 while it waits in the queue.</summary>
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

    /// <summary>
    /// Ends the action, which can then be reused. This may happen during its own update, when an act or a decision
    /// clears the queue: <see cref="mPlayer"/> is null from then on.
    /// </summary>
    public virtual void Release() => SetOwner(null);

    public virtual void DrawGizmos() { }
}
