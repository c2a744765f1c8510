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
    /// Steps the first action. If that has ended, removes it and steps the next one at once, and so on. After an action
    /// was pushed, this removes none until the next frame.
    /// </summary>
    public void Update(float dt)
    {
        // ForceUpdate also steps the queue of an inactive AI. If an action switches the AI on or off, the loop ends.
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
