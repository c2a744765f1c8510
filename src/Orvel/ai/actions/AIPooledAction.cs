namespace Orvel;

/// <summary>An action that comes from a pool of its kind: AIs decide too often to make new ones.</summary>
public abstract class AIPooledAction<T> : AIAction
    where T : AIPooledAction<T>, new()
{
    static readonly Stack<T> stkRecycle = new();

    static AIPooledAction() => StaticState.Register(stkRecycle.Clear);

    protected static T Take() => stkRecycle.TryPop(out var used) ? used : new();

    public override void Release()
    {
        base.Release();
        stkRecycle.Push((T)this);
    }
}
