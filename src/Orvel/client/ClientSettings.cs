using Vorn.Lua;

namespace Orvel;

/// <summary>The client's tunables, with the values that hold until a configuration text changes them.</summary>
[Script]
public static partial class ClientSettings
{
    /// <summary>Seconds.</summary>
    public static float fConnectTimeout, fNetworkSendEventSessionWaitDisconnectTime, fNetworkSendEventSessionTimeoutWarningTipTime;
    /// <summary>Seconds that the login may cover the screen.</summary>
    public static int nLoginWaitTime;

    static ClientSettings()
    {
        SetDefaults();
        StaticState.Register(SetDefaults);
    }

    static void SetDefaults()
    {
        fConnectTimeout = 5;
        fNetworkSendEventSessionWaitDisconnectTime = fNetworkSendEventSessionTimeoutWarningTipTime = 999;
        nLoginWaitTime = 200;
    }
}
