namespace Orvel;

public static partial class ScriptContainers
{
}
