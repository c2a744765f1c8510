namespace Orvel;

/// <summary>A call of a script function, with parameters of its own.</summary>
public struct ShootCallScript
{
    public string? func;
    public FunctionParamSet? fps;
}
