namespace Orvel;

/// <summary>A trigger that a character has, ready to fire when its cool-down is over.</summary>
public sealed class PlayerTriggerNode
{
    /// <summary>When it fires.</summary>
    public int nTType;
    public ItemTriggerConf.ItemTriggerBaseConf? baseconf;
    public ItemBattleTriggerConfItem conf = null!;
    public FunctionParamSet fps = new();

    /// <summary>An entry that cannot be read leaves its place empty.</summary>
    public PlayerTriggerUstate?[]? us;
    public float cd_remain;
    public float last_cd_max;

    /// <summary>"us" and the id of the ustate that lends it; else empty.</summary>
    public string sTag = "";

    public override string ToString() => $"tr{conf.idx},{conf.attrtype},{conf.name}";
}
