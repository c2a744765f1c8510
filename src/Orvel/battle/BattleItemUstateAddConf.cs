namespace Orvel;

/// <summary>A unit state that an item gives.</summary>
public sealed class BattleItemUstateAddConf
{
    public int idx;
    public float dur, str;
}
