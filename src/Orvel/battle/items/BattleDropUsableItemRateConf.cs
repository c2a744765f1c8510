namespace Orvel;

/// <summary>A usable item that may drop, and how likely.</summary>
public sealed class BattleDropUsableItemRateConf
{
    public int group, chap, idx, num;
    public float rate;
}
