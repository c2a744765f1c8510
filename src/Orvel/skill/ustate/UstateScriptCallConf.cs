namespace Orvel;

/// <summary>A function of the scripts that a unit state calls.</summary>
public sealed class UstateScriptCallConf
{
    /// <summary>Seconds after the start; only for delayed calls.</summary>
    public float fDelay;

    /// <summary>"pub" for one that all states share, "role" for a member of the character's script, else one of the state's own.</summary>
    public string sModule = "";
    public string func = "";
    public FunctionParamSet? fps;
    public string func_path_prealloc = "";
}
