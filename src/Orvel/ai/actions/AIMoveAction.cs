namespace Orvel;

/// <summary>An action that walks the character somewhere. Whenever it ends, the character stops.</summary>
public abstract class AIMoveAction<T> : AIPooledAction<T>
    where T : AIMoveAction<T>, new()
{
    public float fTimeOut;
    public bool bEnded;

    protected bool IsLate => mfActionTimer > fTimeOut;

    /// <summary>
    /// The character attacks, is hurt or is dead: all states from the first skill on. Lying on the ground and getting
    /// up do not count.
    /// </summary>
    protected bool IsBusy => mPlayer!.GetState() >= (int)ePlayerState.skill0;

    public override void Update(float dt)
    {
        base.Update(dt);
        if (bEnded)
            return;

        if (!mPlayer.IsAlive())
            bEnded = true;
        else if (mPlayer.mInput is { } input)
            Steer(mPlayer, input, dt);
    }

    protected abstract void Steer(PlayerObj player, PlayerInput input, float dt);

    public override bool IsEnd() => bEnded;

    public override void Release()
    {
        StopSteering();
        base.Release();
    }

    protected void End()
    {
        bEnded = true;
        StopSteering();
    }

    protected void StopSteering()
    {
        if (mPlayer.IsAlive())
            mPlayer.mInput?.SteerTo(default);
    }
}
