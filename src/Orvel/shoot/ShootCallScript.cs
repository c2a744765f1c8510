/*
 * Names a script function with its parameters; Execute skips an entry whose func is null or empty.
 */
namespace Orvel;

public partial struct ShootCallScript
{
    public string? func;
    public FunctionParamSet? fps;
}
