namespace Orvel;

/// <summary>Loads what every later screen needs: the base bundles, the translations and the scripts.</summary>
public static class LoginLoad
{
    public static void InitBaseBundleRes() { }
    public static void LoadTranslation() { }
    public static void LoadScript() { }
}
