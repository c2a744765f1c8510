namespace Orvel;

/// <summary>One step of an AI's plan. It steers only through the character's <see cref="PlayerInput"/>.</summary>
public abstract class AIAction
{
    /// <summary>A walk ends this near to its goal.</summary>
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

    /// <summary>
    /// Gives the action back for another use. That can happen inside its own update, when an act or a decision clears
    /// the queue: <see cref="mPlayer"/> is null from then on.
    /// </summary>
    public virtual void Release() => SetOwner(null);

    public virtual void DrawGizmos() { }
}
