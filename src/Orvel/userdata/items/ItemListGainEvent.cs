namespace Orvel;

/// <summary>The items gained during a frame. The event and tag are those of the last gain.</summary>
public sealed class ItemListGainEvent(int evt, int tag, List<Item> lstDelta)
{
    public int evt = evt;
    public int tag = tag;

    /// <summary>The items, each with the count that was gained.</summary>
    public readonly List<Item> lstDelta = lstDelta;

    public int Count => lstDelta.Count;

    public Item At(int i) => lstDelta[i];
}
