namespace Orvel;

public static partial class SceneScriptInterface
{
}
