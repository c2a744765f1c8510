namespace Orvel;

/// <summary>Calls a function of the pet's script, or of the one that all pets share.</summary>
public sealed class PetScriptCall
{
    public float frame;
    public string sModule = "";
    public string sFunction = "";
    public FunctionParamSet? fps;
}
