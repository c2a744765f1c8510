namespace Orvel;

/// <summary>A script function to be called with parameters.</summary>
public class PlayerActScriptCallConf
{
    public float frame;

    /// <summary>
    /// "pub" for a function of "RolePubAct"; anything else for a member of the character's own script.
    /// </summary>
    public string sModule = "";
    public string sFunction = "";
    public FunctionParamSet fps = new();

    /// <summary>Where the function is found, made once.</summary>
    public string func_path_prealloc = "";
}
