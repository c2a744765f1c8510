namespace Orvel;

/// <summary>Something that a run can gain.</summary>
public sealed class BattleGainGroupConfItem
{
    public int idx;

    /// <summary>"BattleItem" or "BattleUsableItem".</summary>
    public string gaintype = "";
    public int gainidx;
    public int num;
    public float weight;
}
