namespace Orvel;

/// <summary>
/// Passes the game's calls on to the account platform, and its answers back. Can also be called without a platform.
/// </summary>
public sealed partial class PlatformInterface
{
    /// <summary>What can be shared.</summary>
    public enum eShareType
    {
        title = 1,
        combat,
        system,
    }

    static PlatformInterface? instance;
    public static PlatformInterface Instance => instance ??= new();

    /// <summary>The account service; null before <see cref="InitPlatformObject"/>.</summary>
    public static PlatformComp? mPlat;

    /// <summary>User id of the platform login.</summary>
    public static string sLoginName = "";

    /// <summary>First the platform's token, then the text with which the game server lets the player in.</summary>
    public static string sLoginParam = "";
    public static ePlatformLoginStatus eStatus;

    static PlatformInterface() =>
        StaticState.Register(() =>
        {
            instance = null;
            mPlat = null;
            authRequest = null;
            sLoginName = "";
            sLoginParam = "";
            eStatus = ePlatformLoginStatus.none;
        });

    PlatformInterface() { }

    public static ePlatformLoginStatus Status => eStatus;

    /// <summary>The name of the platform; empty if there is none.</summary>
    public static string SDKName => mPlat?.GetSDKName() ?? "";

    public static bool IsLoggedIn() => mPlat?.IsLoggedIn() ?? false;

    public static bool IsAuthOK() => mPlat?.IsAuthOK() ?? true;

    public static bool IsGuestUser() => mPlat?.IsGuestUser() ?? true;

    public static int GetAbNum() => mPlat?.GetAbNum() ?? 0;

    public static void OutputMsg(string msg) => LogMgr.Log(LogMgr.LOG_PLATFORMSDK, msg);

    /// <summary>Creates and starts <see cref="mPlat"/>. Call it once.</summary>
    public static void InitPlatformObject()
    {
        WWWNotifier.AddListener(Instance);
        var node = Scenes.Find("Platform");
        if (node == null)
        {
            node = new Node("Platform"); // the platform's own answers come to a node of this name
            LogMgr.Log(LogMgr.LOG_DEBUG, "Startup: Create Platform Obj");
        }
        OutputMsg("Startup: Add PlatformTolva_Android_lumet");
        mPlat = node.Add<PlatformTolva_Android_lumet>();
        mPlat.Init();
    }

    public static void OnInitOK(string param)
    {
        OutputMsg("PlatformInterface.OnInitOK: " + param);
        eStatus = ePlatformLoginStatus.idle;
    }

    public static void OnInitFail(string param)
    {
        OutputMsg("PlatformInterface.OnInitFail: " + param);
        eStatus = ePlatformLoginStatus.none;
        UIMessageBox.ShowMessage("登录", "登录组件无法连接网络，请开启网络连接后再试", null, null, "OPStyle=ok");
    }

    /// <summary>Hands queued advertisement events to the scripts; called once a frame.</summary>
    public static void DoUpdate(float dtime) => PlatformADStatus.DoUpdate(dtime);

    /// <summary>Passes a record to the platform's analytics. An exception there is only logged.</summary>
    public static void SetTrackData(FunctionParamSet fps)
    {
        try
        {
            mPlat?.SetTrackData(fps);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
    }

    public static void DoConsume(
        string sBuyName,
        int productIdx,
        int nUnitPrice,
        int nCount,
        string sCallBackInfo,
        string sCallBackUrl
    )
    {
        OutputMsg("Calling DoConsume: ");
        mPlat?.DoConsume(sBuyName, productIdx, nUnitPrice, nCount, sCallBackInfo, sCallBackUrl);
    }

    /// <summary>Whether goods can be bought for real money here.</summary>
    public static bool TakesPayments() => mPlat?.TakesPayments() ?? false;

    // Goods come as records from the game server, so the platform's answer to a purchase says nothing new.
    public static void OnConsumeSucc(string msg) { }

    public static void OnConsumeFail(string msg) { }

    /// <summary>Does nothing; scripts may call it.</summary>
    public static void CheckReviewState(string state) { }

    public static void DoQueryAccount() => OutputMsg("Calling DoQueryAccount: ");

    public static void OnKeyBack() => mPlat?.OnKeyBack();

    public static void UserFeedback() => mPlat?.UserFeedback();

    public static void OpenBindAccount(FunctionParamSet? fps) => mPlat?.OpenBindAccount(fps);

    public static void OpenRealIdentity(FunctionParamSet? fps) => mPlat?.OpenRealIdentity(fps);

    public static void OpenUserCenter()
    {
        OutputMsg("Calling OpenUserCenter: ");
        mPlat?.OpenUserCenter(null);
    }

    public static void OnBindAccountSucc(string res) =>
        ScriptMgr.Instance.ScriptStaticCall("LobbyLua.OnBindAccountSucc", ScriptUtils.GetParams1(res));

    public static void OnRealIdentitySucc(string res) =>
        ScriptMgr.Instance.ScriptStaticCall("LobbyLua.OnRealIdentitySucc", ScriptUtils.GetParams1(res));

    public static void OnSwitchAccountSucc() =>
        ScriptMgr.Instance.ScriptStaticCall("Login.OnSwitchAccountSucc", ScriptUtils.GetParams0());
}
