namespace Orvel;

/// <summary>A script function that a hit calls.</summary>
public sealed class HitProCallScript
{
    public bool bPreProc;
    public string sModule = "";
    public string sCall = "";
    public FunctionParamSet fps = new();
}
