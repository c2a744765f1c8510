namespace Orvel;

/// <summary>What an AI has decided to do next, in order.</summary>
public sealed class AIActionQueue(PlayerAI? owner)
{
    public PlayerAI? mOwner = owner;
    readonly Queue<AIAction> qActions = new();
    int nLastPushActionFrame = -1;

    public bool IsEmpty() => qActions.Count == 0;

    /// <summary>The action at work; null when the queue is empty.</summary>
    internal AIAction? Head => qActions.TryPeek(out var head) ? head : null;

    public void PushAction(AIAction act)
    {
        act.mfActionTimer = 0;
        act.SetOwner(mOwner);
        qActions.Enqueue(act);
        nLastPushActionFrame = Clock.Frame;
    }

    /// <summary>
    /// Runs the head, and the actions behind it as long as they end at once. No action is removed in a frame in which
    /// one was pushed: what was just decided gets its turn first.
    /// </summary>
    public void Update(float dt)
    {
        // An inactive AI runs here only when it is forced to. One that an action makes inactive stops at once.
        bool runs = IsOwnerRunning;
        while (Head is { } head && mOwner is not { IsFree: false } && IsOwnerRunning == runs)
        {
            head.Update(dt);
            // The action may have made the AI decide again, or may have stepped the queue itself.
            if (Head != head || nLastPushActionFrame == Clock.Frame || !head.IsEnd())
                return;

            qActions.Dequeue();
            head.Release();
        }
    }

    bool IsOwnerRunning => mOwner is { IsRunning: true };

    public void Clear()
    {
        while (qActions.TryDequeue(out var action))
            action.Release();
    }
}
