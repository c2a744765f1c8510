namespace Orvel;

/// <summary>A battle item that the run has gained.</summary>
public sealed class PlayerBattleItem
{
    public int idx;
    public BattleItemConfig? conf;
    public int stack;
    public int gaintimes;

    /// <summary>Serials of the stages in which it was last gained and last applied.</summary>
    public int nStartSceneSerial;
    public int nLastTriggeredSceneSerial;
}
