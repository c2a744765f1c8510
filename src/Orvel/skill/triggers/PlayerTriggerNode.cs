namespace Orvel;

/// <summary>A trigger that a character has, ready to fire when its cool-down is over.</summary>
public sealed class PlayerTriggerNode
{
    /// <summary>The event that fires it, a <see cref="ClientDef.ItemBattleTriggerType"/>.</summary>
    public int nTType;
    public ItemTriggerConf.ItemTriggerBaseConf? baseconf;
    public ItemBattleTriggerConfItem conf = null!;
    public FunctionParamSet fps = new();

    /// <summary>The ustates that it may add. An entry that cannot be read is null.</summary>
    public PlayerTriggerUstate?[]? us;
    public float cd_remain;
    public float last_cd_max;

    /// <summary>"us" and the id of the ustate that lends it; else empty.</summary>
    public string sTag = "";

    public override string ToString() => $"tr{conf.idx},{conf.attrtype},{conf.name}";
}
