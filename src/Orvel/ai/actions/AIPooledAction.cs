namespace Orvel;

/// <summary>An action whose kind keeps those that are done for their next use: AIs decide too often to make new ones.</summary>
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
