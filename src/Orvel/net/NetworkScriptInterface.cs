using Vorn.Lua;

namespace Orvel;

/// <summary>Lets scripts report a result code like the client itself.</summary>
[Script("ScriptInterface.NetworkScriptInterface")]
public static class NetworkScriptInterface
{
    public static void OnRecvErrorCode(string msg, int code) => ClientMsgHandler.OnRecvErrorCode(msg, code);
}
