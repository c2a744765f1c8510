namespace Orvel;

public static partial class UIScriptInterface
{
}
