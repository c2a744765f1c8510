using Vorn.Lua;

namespace Orvel;

/// <summary>Constants of this build. Some values also depend on the stored setting "Test".</summary>
public static class AppConfig
{
    public const string sVerMajor = "0";
    public const string sVer = "57";
    public const string sVerMinor = "0";
    public const string sFullBundleVer = "0.57.0";

    /// <summary>The folder of this version's downloaded files.</summary>
    public const string sVerForLocalDir = "0_57_0";
    public const string sSVNVersion = "21132";
    public const string sAppName = "Orvel";
    public const string sLanguageMacro = "";
    public const string sLanguageResSurfix = "";
    public const int nLanguageResRowIndex = 0;
    public const string sPlatformZoneOverride = "lm_android";

    /// <summary>Nothing uses it: crashes are not reported anywhere.</summary>
    [NotForScripts]
    public static string sCrashReportID => InstallSettings.Get("crash_id");
    public static bool IsRelease => true;
    public static bool UpdateAB => true;
    public static string OSName => "android";
    public static string sLoginMode => IsTest ? "dev" : "release";
    public static string GameZoneName => IsTest ? "Sarnel-dev" : sPlatformZoneOverride;
    public static string GameZonePlusSDKName =>
        PlatformInterface.SDKName is { Length: > 0 } sdk ? $"{sPlatformZoneOverride}.{sdk}" : sPlatformZoneOverride;

    /// <summary>
    /// The address of the patches, with a "/" at its end; empty if this installation names no server for them.
    /// </summary>
    public static string GetUpdateWWW() =>
        InstallSettings.Get("cdn_url") is { Length: > 0 } root
            ? $"{root.TrimEnd('/')}/patch_lm_tolva/v{sVerForLocalDir}{(IsTest ? "test" : "")}/android/"
            : "";

    static bool IsTest => Settings.Get("Test", "0") == "1";
}
