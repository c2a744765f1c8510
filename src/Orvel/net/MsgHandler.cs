namespace Orvel;

/// <summary>
/// Hands each received message to its native handler, then to its script function, then to the sessions.
/// </summary>
public class MsgHandler
{
    public delegate void Handle(Pack pack);

    readonly Dictionary<string, Handle> mapH = [];
    readonly Dictionary<string, string> mapLuaH = [];

    public void RegisterHandler(string strPBName, Handle handler) => mapH[strPBName] = handler;

    public void UnregisterHandler(string strPBName)
    {
        if (!mapH.Remove(strPBName))
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "Unable to find handler : " + strPBName);
    }

    /// <summary>
    /// Binds a script function by its dotted path; an empty path takes the binding away. Only messages with a native
    /// handler reach scripts.
    /// </summary>
    public void RegisterLuaHandler(string strPBName, string? sLuaFunc)
    {
        if (string.IsNullOrEmpty(sLuaFunc))
            mapLuaH.Remove(strPBName);
        else
            mapLuaH[strPBName] = sLuaFunc;
    }

    public void HandleMsg(Pack pack)
    {
        try
        {
            if (mapH.TryGetValue(pack.name, out var handler))
                handler(pack);
            if (pack.pack_parsed != null && mapLuaH.TryGetValue(pack.name, out string? path))
                ScriptMgr.Instance.ScriptStaticCall(path, ScriptUtils.GetParams1(pack.pack_parsed));
            GameContext.mNetPackSessionMgr?.OnRecvPack(pack);
        }
        catch (Exception e)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{e.Message}:{e.StackTrace}", true);
        }
    }
}
