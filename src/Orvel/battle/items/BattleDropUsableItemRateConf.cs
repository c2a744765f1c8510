namespace Orvel;

/// <summary>A usable item that may drop, and how likely.</summary>
public sealed class BattleDropUsableItemRateConf
{
    public int group;
    public int chap;
    public int idx;
    public int num;
    public float rate;
}
