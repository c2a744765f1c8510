namespace Orvel;

/// <summary>An action that walks the character somewhere. Whenever it ends, the character stops.</summary>
public abstract class AIMoveAction<T> : AIPooledAction<T>
    where T : AIMoveAction<T>, new()
{
    protected const int FirstActiveState = 20;

    public float fTimeOut;
    public bool bEnded;

    protected bool IsLate => mfActionTimer > fTimeOut;

    /// <summary>Acts of its own, and what befalls it.</summary>
    protected bool IsBusy => mPlayer!.GetState() >= FirstActiveState;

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

    void StopSteering()
    {
        if (mPlayer.IsAlive())
            mPlayer.mInput?.SteerTo(default);
    }

    protected static Vector2 Way(PlayerObj from, Vector3 to)
    {
        var at = from.GetPos();
        return new(to.X - at.X, to.Z - at.Z);
    }
}
