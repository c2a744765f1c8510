namespace Orvel;

/// <summary>Vibrates the device, unless the player has switched that off.</summary>
public static class Vibration
{
    const string Setting = "Vibrate";
    const int Lightest = 1;
    const int Heaviest = 7;

    public static void Init()
    {
        ClientSettings.bEnableVibration = Settings.Get(Setting, 1) == 1;
        if (ClientSettings.bEnableVibrationAlwayseFalse)
            Engine.Current?.Platform.Vibrate(Lightest);
    }

    public static void SetVibrateOn(bool isOn)
    {
        ClientSettings.bEnableVibration = isOn;
        Settings.Set(Setting, isOn ? 1 : 0);
    }

    /// <summary>Does nothing: vibrating holds no resource.</summary>
    public static void Disable() { }

    /// <summary>
    /// Vibrates. The types are 1 selection, 2 success, 3 warning, 4 failure, and 5 to 7 light, medium and heavy impact.
    /// </summary>
    public static void TriggerType(int nType)
    {
        if (ClientSettings.bEnableVibration && nType is >= Lightest and <= Heaviest)
            Engine.Current?.Platform.Vibrate(nType);
    }
}
