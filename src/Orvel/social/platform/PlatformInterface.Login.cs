namespace Orvel;

// The login: the platform names the user, the gate checks him and gives the token for the game server.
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
    /// The event of a reply. Null for a refusal, whose result code is passed to the scripts, and for a text that cannot
    /// be read.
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

    /// <summary>To be called when the platform has ended the session: returns to the login.</summary>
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

    // Also ends the request to the gate: its answer would log in a player who has left.
    static void Leave()
    {
        eStatus = ePlatformLoginStatus.idle;
        if (authRequest != null)
            WWWNotifier.ManualDispose(authRequest);
        authRequest = null;
    }
}
