namespace Orvel;

// The login: the platform names the user, the gate checks him, and its answer opens the game server.
public sealed partial class PlatformInterface : WWWNotifier.Listener
{
    const string AuthTag = "Auth";
    const string AppId = "1001";
    const int UntilItWorks = 999;
    static WWWNotifier.WWWRequest? authRequest;

    public static void DoLoginSDK(string platform)
    {
        eStatus = ePlatformLoginStatus.loginSDK;
        OutputMsg("PlatformInterface.DoLoginSDK: " + platform);
        mPlat?.DoLoginSDK(platform);
    }

    public static void OnSDKLoginSucc(string name, string json)
    {
        eStatus = ePlatformLoginStatus.loginSDK;
        OutputMsg("PlatformInterface.OnSDKLoginSucc");
        sLoginName = name;
        sLoginParam = json;
    }

    public static void DoLoginAuthServer()
    {
        eStatus = ePlatformLoginStatus.loginAuth;
        OutputMsg("PlatformInterface.DoLoginAuthServer");
        _SendInfoToAuthServer(sLoginName, sLoginParam);
    }

    /// <summary>Asks the gate to check the user. The gate expects the key "verison" spelt so.</summary>
    public static void _SendInfoToAuthServer(string userid, string token)
    {
        (string Key, string Value)[] query =
        [
            ("verison", AppConfig.sFullBundleVer),
            ("app_id", AppId),
            ("platform", AppConfig.sPlatformZoneOverride),
            ("channel", ""),
            ("channelcode", SDKName),
            ("user_id", userid),
            ("token", token),
            ("device_id", Engine.Current?.Platform.DeviceId ?? ""),
            ("device_type", AppConfig.OSName),
            ("mode", AppConfig.sLoginMode),
        ];
        var pairs = query.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}");
        string url = $"{GameServerMgr.Instance.APIHost}/v1/account/auth?{string.Join('&', pairs)}";
        authRequest = WWWNotifier.AddRequest(url, AuthTag, new($"RepeatOnError={UntilItWorks}"));
    }

    public void OnWWWDone(WWWNotifier.WWWRequest req)
    {
        if (req.sTag != AuthTag)
            return;

        var answer = _ParseEvent(req.RecvText);
        string withoutToken = answer is { ArgStr.Length: > 0 }
            ? req.RecvText.Replace(answer.ArgStr, "***")
            : req.RecvText;
        LogMgr.Log(LogMgr.LOG_DEVELOPER, $"Recv Auth:{withoutToken}");
        if (answer != null)
            OnAuthServerCallBack(answer.ArgStr, answer.ArgsS.ToStringUtf8());
    }

    public void OnWWWError(WWWNotifier.WWWRequest req)
    {
        if (req.sTag == AuthTag)
            HUDInfo.ShowErrorMsg("服务器忙，请重新登录");
    }

    /// <summary>
    /// The event of a reply; null for one that cannot be read, and for a refusal, of which scripts tell the player.
    /// </summary>
    public static Entity.Event? _ParseEvent(string s)
    {
        try
        {
            return GateApi.ReadEvent(s);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
            return null;
        }
    }

    public static void OnAuthServerCallBack(string argStr, string argS_Gate)
    {
        eStatus = ePlatformLoginStatus.Succ;
        // Game servers expect exactly this text, blanks included.
        sLoginParam = $$"""{"channel":"vatri", "token": {{new JsonWriter().Value(argStr)}}, "userId":""} """;
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"SDK Login OK:***:{LogMgr.HideSecrets(sLoginParam)}");
        ScriptMgr.Instance.ScriptStaticCall("Login.OnAuthOK", ScriptUtils.GetParams1(argS_Gate));
    }

    /// <summary>The platform has ended the session.</summary>
    public static void OnLogout(string json)
    {
        Leave();
        OutputMsg("PlatformInterface.OnLogout");
        GameContext.mClient?.DisconnectAndReturnToLogin();
    }

    public static void DoLogout()
    {
        OutputMsg("Calling Plat.Logout: ");
        sLoginName = "";
        sLoginParam = "";
        mPlat?.DoLogout();
        Leave();
    }

    public static void OnExitGame()
    {
        OutputMsg("OnExitGame: ");
        mPlat?.ExitGame();
        Leave();
    }

    // An answer that is still on its way would log in somebody who has left.
    static void Leave()
    {
        eStatus = ePlatformLoginStatus.idle;
        if (authRequest != null)
            WWWNotifier.ManualDispose(authRequest);
        authRequest = null;
    }
}
