namespace Orvel;

/// <summary>One choice of an encounter: how it looks, and what it does.</summary>
public sealed class EncounterChoiceConf(int order, string btn, string op)
{
    public int order = order;
    public FunctionParamSet fpsBtn = new(btn);

    /// <summary>What the choice does; scripts carry it out.</summary>
    public FunctionParamSet fpsOP = new(op);

    public string btntext => fpsBtn.GetS("btn");
    public string desctext => fpsBtn.GetS("text");
    public string icon => fpsBtn.GetS("icon");
    public string effname => fpsBtn.GetS("effname");
    public string effdesc => fpsBtn.GetS("effdesc");
    public int adcancel => fpsBtn.SafeI("AdCancel", 0);
}
