namespace Orvel;

/// <summary>
/// The game's account platform. Login, analytics and the check of names go through a <see cref="PlatformActivity"/>;
/// nothing can be bought.
/// </summary>
public sealed partial class PlatformTolva_Android_lumet : Component, PlatformComp
{
    const float InitSeconds = 0.1f;

    PlatformActivity activity = null!;
    public bool bLoggedIn;
    public bool bIsAuthed;
    public bool bIsGuestUser;
    public string m_sLoginName = "";

    protected override void OnCreated()
    {
        activity = new DesktopActivity(Node);
        Node.Persist();
        PlatformInterface.OutputMsg("PlatformTolva_Android_lumet inits");
    }

    public void Init() => Run(InitLater());

    static IEnumerator<Wait> InitLater()
    {
        yield return Wait.Seconds(InitSeconds);
        PlatformInterface.OnInitOK("");
    }

    public void CallMethod(string methodName, params object[] args) => activity.Call(methodName, args);

    public string GetSDKName() => "lm_android";

    public void DoLoginSDK(string platform) => CallMethod("LoginSDK");

    public bool IsLoggedIn() => bLoggedIn;

    public void DoLogout() => bLoggedIn = false;

    /// <summary>Always 0; kept for its callers.</summary>
    public int GetAbNum() => 0;

    public bool IsAuthOK() => bIsAuthed;

    public bool IsGuestUser()
    {
        Report.Info($"IsGuestUser, {bIsGuestUser}");
        return bIsGuestUser;
    }

    public void DoConsume(
        string itemName,
        int productIdx,
        int unitPrice,
        int defaultCount,
        string callBackInfo,
        string callBackUrl
    ) => HUDInfo.ShowErrorMsg("不支持购买: " + itemName);

    public bool TakesPayments() => false;

    public void OpenUserCenter(FunctionParamSet? fps) => Log("OpenUserCenter");

    public void OpenBindAccount(FunctionParamSet? fps) => Log("OpenBindAccount");

    public void OpenRealIdentity(FunctionParamSet? fps)
    {
        Log("OpenRealIdentity");
        CallMethod("RealnameSDK");
    }

    public void OnKeyBack() => CallMethod("LogoutSDK");

    /// <summary>Does nothing; kept for its callers.</summary>
    public void ExitGame() { }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void Share(int type, string desc, string title, string photoUrl, string url) { }

    public void UserFeedback() => throw new NotSupportedException("this platform takes no feedback");

    /// <summary>
    /// Called by the <see cref="PlatformActivity"/> with the player's account; goes on to the gate's check.
    /// </summary>
    public void OnLoginSuccessedCallBack(string param)
    {
        var record = new FunctionParamSet();
        record.Set("event", "vq_log_in");
        record.Set("log_type", "PelmarLogin");
        PlatformInterface.SetTrackData(record);
        bLoggedIn = true;
        m_sLoginName = param;
        PlatformInterface.OnSDKLoginSucc(param, "");
        PlatformInterface.DoLoginAuthServer();
    }

    /// <summary>
    /// To be called when an advertisement has ended. The scripts are notified only if it was watched to its end.
    /// </summary>
    public void OnAdCallback(string param)
    {
        if (param == "adSuccessed")
            ScriptMgr.Instance.ScriptStaticCall("UIAdUtils.OnAdDone", ScriptUtils.GetParams1(1));
        else
            HUDInfo.ShowErrorMsg("没看完广告，无法获取奖励");
    }

    /// <summary>
    /// Called by the <see cref="PlatformActivity"/> after the check of the player's real name; "1" means passed.
    /// </summary>
    public void OnRealNameSucc(string res)
    {
        Log("OnRealNameSucc " + res);
        bIsAuthed = res == "1";
        if (!bIsAuthed)
            return;

        Log($"RealNameVerified onSuc bIsAuthed{bIsAuthed}");
        PlatformInterface.OnRealIdentitySucc("1");
    }

    static void Log(string what) => LogMgr.Log(LogMgr.LOG_FUNCTION, "PlatformTolva_Android_lumet " + what);
}
