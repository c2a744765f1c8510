using Vorn.Lua;

namespace Orvel;

/// <summary>Lets scripts report a result code to the player, in the same way as the client does.</summary>
[Script("ScriptInterface.NetworkScriptInterface")]
public static class NetworkScriptInterface
{
    public static void OnRecvErrorCode(string msg, int code) => ClientMsgHandler.OnRecvErrorCode(msg, code);
}
