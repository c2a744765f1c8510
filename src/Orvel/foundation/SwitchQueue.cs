namespace Orvel;

/// <summary>Hands objects from any thread to one consumer, who takes over everything pushed so far at once.</summary>
public sealed class SwitchQueue<T>(int capacity)
{
    readonly Lock gate = new();
    Queue<T> mConsumeQueue = new(capacity);
    Queue<T> mProduceQueue = new(capacity);

    public SwitchQueue()
        : this(16) { }

    public void Push(T obj)
    {
        lock (gate)
            mProduceQueue.Enqueue(obj);
    }

    /// <summary>
    /// Takes over what was pushed so far. Call it when <see cref="Empty"/>: objects that are left come back only with
    /// the next Switch.
    /// </summary>
    public void Switch()
    {
        lock (gate)
            Swap(ref mConsumeQueue, ref mProduceQueue);
    }

    public bool Empty() => mConsumeQueue.Count == 0;

    /// <summary>The oldest object; ask Empty first.</summary>
    public T Pop() => mConsumeQueue.Dequeue();

    public void Clear()
    {
        lock (gate)
        {
            mConsumeQueue.Clear();
            mProduceQueue.Clear();
        }
    }

    public static void Swap<Q>(ref Q a, ref Q b) => (a, b) = (b, a);
}
