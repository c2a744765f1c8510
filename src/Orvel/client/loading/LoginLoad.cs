using Vorn.Lua;

namespace Orvel;

/// <summary>Loads what every later screen needs: the base bundles, the translations and the scripts.</summary>
public static class LoginLoad
{
    /// <summary>Loads the base bundles, which stay open for the whole run.</summary>
    public static void InitBaseBundleRes()
    {
        if (BundleUtils.BundleFromFile("ui/uibase.bytes", false) is { } ui)
            UIFormRes.LoadBaseBundle(ui);
        if (BundleUtils.BundleFromFile("effect/effbase.bytes", false) is { } effects)
            EffectResourceMgr.Instance.LoadBaseBundle(effects);
        if (BundleUtils.BundleFromFile("scene/mapbase.bytes", false) is { } scenes)
            SceneResMgr.Instance.LoadBaseBundle(scenes);
        if (PlayerResMgr.Cur is not { } characters || characters.IsBaseBundleLoaded())
            return;

        if (BundleUtils.BundleFromFile("player/playerbase.bytes", false) is { } bundle)
            characters.LoadBaseBundle(bundle);
    }

    public static void LoadTranslation()
    {
        string file = LanguageDefs.BundleOf(LanguageDefs.sLanguageName) + ".bytes";
        if (BundleUtils.BundleFromFile(file, true) is not { } bundle)
            return;

        if (bundle.Load<TextAsset>("GameLang") is { } texts)
            LanguageManager.ImportGameLangTxt(texts);
        if (bundle.Load<TextAsset>("DirectTranslation") is { } direct)
            DirectTranslationMgr.LoadFile(direct);
        bundle.Close();
    }

    /// <summary>
    /// Runs the scripts. An error is logged and the login goes on, so that its screen can say that something is wrong.
    /// </summary>
    public static void LoadScript()
    {
        var bundle = BundleUtils.BundleFromFile("conf/cons.bytes", true);
        try
        {
            ScriptMgr.Instance.LoadAssetBundle(bundle != null ? [bundle] : []);
        }
        catch (LuaError e)
        {
            ScriptMgr.Complain(e);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
        bundle?.Close();
    }
}
