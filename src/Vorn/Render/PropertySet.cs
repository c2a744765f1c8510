/*
 * Keeps the values in the first Count slots of an array, at most one per id, in the order in which
 * the ids were first set. Indices from IndexOf hold until Clear or CopyFrom.
 */
namespace Vorn;

/// <summary>A few property values, found by number. Short enough that a plain search is the quickest.</summary>
sealed class PropertySet
{
    PropertyValue[] values = [];

    public int Count { get; private set; }
    /// <summary>
    /// Refers into the array itself: after Set has grown the array, an older reference still shows
    /// the old one.
    /// </summary>
    public ref readonly PropertyValue this[int i] => ref values[i];

    public int IndexOf(int id)
    {
        for (int i = 0; i < Count; i++)
            if (values[i].Id == id)
                return i;
        return -1;
    }

    public void Set(int id, PropertyKind kind, Vector4 value, Texture? texture = null)
    {
        int i = IndexOf(id);
        if (i < 0)
        {
            // Capacity goes from 0 to 4, then 8, 16.
            if (Count == values.Length)
                Array.Resize(ref values, Math.Max(4, Count * 2));
            i = Count++;
        }
        values[i] = new PropertyValue
        {
            Id = id,
            Kind = kind,
            Value = value,
            Texture = texture,
        };
    }

    public void Clear()
    {
        // Drops the texture references too, but keeps the array for reuse.
        Array.Clear(values, 0, Count);
        Count = 0;
    }

    public void CopyFrom(PropertySet other)
    {
        if (other == this)
            return;

        // With 5 values here and 2 in the source, slots 2 to 4 are emptied so that they hold no
        // textures.
        if (values.Length < other.Count)
            values = new PropertyValue[other.values.Length];
        else if (Count > other.Count)
            Array.Clear(values, other.Count, Count - other.Count);
        Array.Copy(other.values, values, other.Count);
        Count = other.Count;
    }
}
