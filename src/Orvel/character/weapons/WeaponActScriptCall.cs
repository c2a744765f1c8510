namespace Orvel;

/// <summary>A script function that a weapon calls.</summary>
public sealed class WeaponActScriptCall
{
    public float frame;
    public string sModule = "";
    public string sFunction = "";
    public FunctionParamSet fps = new();
}
