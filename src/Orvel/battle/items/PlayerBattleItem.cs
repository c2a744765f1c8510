namespace Orvel;

/// <summary>A battle item that the run has gained.</summary>
public sealed class PlayerBattleItem
{
    public int idx;
    public BattleItemConfig? conf;
    public int stack;
    public int gaintimes;

    /// <summary>The serial of the stage in which it was last gained.</summary>
    public int nStartSceneSerial;

    /// <summary>The serial of the stage in which it was last applied; 0 outside a battle.</summary>
    public int nLastTriggeredSceneSerial;
}
