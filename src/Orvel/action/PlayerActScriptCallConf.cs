/*
 * Holds one script call of an act: its frame, module, function and parameters, which stay null
 * until set.
 */
namespace Orvel;

public partial class PlayerActScriptCallConf
{
    public float frame;
    public string sModule = "";
    public string sFunction = "";
    public FunctionParamSet? fps;
    public string func_path_prealloc = "";
}
