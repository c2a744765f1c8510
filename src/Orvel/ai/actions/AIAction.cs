namespace Orvel;

/// <summary>
/// One step of an AI's plan. Where it walks the character, it does so through <see cref="PlayerInput"/>.
/// </summary>
public abstract class AIAction
{
    /// <summary>How exactly a walk has to meet its goal.</summary>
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
    /// Gives the action back for another use. That can happen inside its own update, when an act or a decision clears
    /// the queue: <see cref="mPlayer"/> is null from then on.
    /// </summary>
    public virtual void Release() => SetOwner(null);

    public virtual void DrawGizmos() { }
}
