namespace Orvel;

/// <summary>A number of items of one kind: a reward or a cost.</summary>
public sealed class ItemIdxNumPair(int idx, long num)
{
    public int idx = idx;
    public long num = num;

    /// <summary>Marks, such as "rate" for a reward that is not certain and ",random" for a count that varies.</summary>
    public string? tag;

    public override string ToString() => $"{idx}-{num}";
}
