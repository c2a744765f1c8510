namespace Orvel;

/// <summary>What an AI has decided to do next, in order.</summary>
public sealed class AIActionQueue(PlayerAI? owner)
{
    public PlayerAI? mOwner = owner;
    readonly Queue<AIAction> qActions = new();
    int nLastPushActionFrame = -1;

    public bool IsEmpty() => qActions.Count == 0;

    public void PushAction(AIAction act)
    {
        act.mfActionTimer = 0;
        act.SetOwner(mOwner);
        qActions.Enqueue(act);
        nLastPushActionFrame = Clock.Frame;
    }

    /// <summary>
    /// All that ends at once goes in one step. Nothing leaves in a frame in which something came: what was just decided gets its turn first.
    /// </summary>
    public void Update(float dt)
    {
        while (qActions.TryPeek(out var head))
        {
            head.Update(dt);
            // The action may have had its AI decide anew.
            if (qActions.Count == 0 || nLastPushActionFrame == Clock.Frame || !head.IsEnd())
                return;

            qActions.Dequeue();
            head.Release();
        }
    }

    public void Clear()
    {
        while (qActions.TryDequeue(out var action))
            action.Release();
    }
}
