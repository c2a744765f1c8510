namespace Orvel;

/// <summary>A function of the scripts that a ustate calls.</summary>
public sealed class UstateScriptCallConf
{
    /// <summary>Seconds after the start; only for delayed calls.</summary>
    public float fDelay;

    /// <summary>
    /// "pub" for a function of "UstatePub", "role" for a member of the character's script, anything else for a function
    /// of the ustate's own table: "Ustate" and its id.
    /// </summary>
    public string sModule = "";
    public string func = "";
    public FunctionParamSet? fps;
    public string func_path_prealloc = "";
}
