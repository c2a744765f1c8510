namespace Orvel;

/// <summary>One gain of a group, with the weight by which it is picked.</summary>
public sealed class BattleGainGroupConfItem
{
    public int idx;

    /// <summary>"BattleItem" or "BattleUsableItem".</summary>
    public string gaintype = "";
    public int gainidx;
    public int num;
    public float weight;
}
