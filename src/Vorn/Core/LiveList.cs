namespace Vorn;

/// <summary>
/// Components in the order in which they joined. Joining and leaving take constant time, also while the list is walked:
/// the slot of a component that left stays empty until <see cref="Tidy"/>. Walk the list by index and skip null.
/// </summary>
internal sealed class LiveList<T>(SlotKind kind = SlotKind.Part)
    where T : Component
{
    T?[] items = new T?[16];
    int holes;

    /// <summary>Slots in use, including those left empty.</summary>
    internal int Count { get; private set; }
    internal T? this[int i] => items[i];

    internal void Add(T c)
    {
        ref int slot = ref Slot(c);
        if (slot >= 0)
            return;

        if (Count == items.Length)
            Array.Resize(ref items, Count * 2);
        slot = Count;
        items[Count++] = c;
    }

    internal void Remove(T c)
    {
        ref int slot = ref Slot(c);
        if (slot < 0)
            return;

        items[slot] = null;
        slot = -1;
        holes++;
    }

    /// <summary>Closes the gaps. Must not be called while the list is walked.</summary>
    internal void Tidy()
    {
        if (holes == 0)
            return;

        int n = 0;
        for (int i = 0; i < Count; i++)
        {
            if (items[i] is not { } c)
                continue;

            Slot(c) = n;
            items[n++] = c;
        }
        Array.Clear(items, n, Count - n);
        Count = n;
        holes = 0;
    }

    ref int Slot(T c)
    {
        if (kind == SlotKind.Step)
            return ref c.StepSlot;
        if (kind == SlotKind.Late)
            return ref c.LateSlot;
        return ref c.PartSlot;
    }
}
