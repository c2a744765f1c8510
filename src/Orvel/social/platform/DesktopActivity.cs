using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Stands in for the account service, which a computer lacks. The account is the one in the settings, or else that of
/// this machine.
/// </summary>
[NotForScripts]
public sealed class DesktopActivity(Node platform) : PlatformActivity
{
    const string AccountSetting = "Account";

    static DesktopActivity() => StaticState.Register(() => AccountOfDevice = null);

    /// <summary>
    /// Finds the player's account by this machine's id, even if the id is new because the settings were lost. If this
    /// function is null, the id itself is the account.
    /// </summary>
    public static Func<string, string>? AccountOfDevice { get; set; }

    static string Account
    {
        get
        {
            string device = Engine.Current!.Platform.DeviceId;
            return Settings.Get(AccountSetting, AccountOfDevice?.Invoke(device) ?? device);
        }
    }

    public void Call(string methodName, object[] args)
    {
        switch (methodName)
        {
            case "LoginSDK":
                platform.Send(nameof(PlatformTolva_Android_lumet.OnLoginSuccessedCallBack), Account);
                break;
            case "LogoutSDK":
                StepBack();
                break;
            case "RealnameSDK": // no service here can check a name
                platform.Send(nameof(PlatformTolva_Android_lumet.OnRealNameSucc), "0");
                break;
        }
    }

    /// <summary>For the back key: closes what is open or, if nothing is, asks the player whether to quit.</summary>
    static void StepBack()
    {
        if (HUDInfo.Instance.CloseUIMini())
            return;

        if (UIMessageBox.IsActive())
            UIMessageBox.mInstance!.OnBtnCancel();
        else if (UIView.Cur?.GetActiveForm() is UIFormLua screen)
            screen.OnClose();
        else if (UIView.Cur?.GetActiveForm() is { } form)
            UIScriptInterface.HideForm(form);
        else
            UIMessageBox.ShowMessageCS(
                "退出",
                "确定要退出游戏吗？",
                static answer =>
                {
                    if (answer.result == UIMessageBox.RESULT_OK)
                        Engine.Quit();
                },
                null
            );
    }
}
