namespace Orvel;

/// <summary>Opens the bundles of screens and makes objects of the templates inside.</summary>
public static class UIFormRes
{
    public const string BUNDLE_DIR = "ui/";

    static readonly List<Animator> animators = [];

    public static readonly Dictionary<string, Bundle> mapBundle = [];

    /// <summary>The templates of the base bundles, held so that what they share stays loaded.</summary>
    public static readonly List<Node> arUIBase = [];

    public static string GUIPrefabDir_For_Cur_Language => "ResourcesUpdate/GUIUpdateU/";

    static UIFormRes() =>
        StaticState.Register(() =>
        {
            mapBundle.Clear();
            arUIBase.Clear();
        });

    /// <summary>Opens the bundle if it is not open yet. Null if that fails; the next call tries again.</summary>
    public static Bundle? LoadBundle(string name)
    {
        if (mapBundle.TryGetValue(name, out var known) && known.IsAlive())
            return known;

        mapBundle.Remove(name);
        if (BundleUtils.BundleFromFile(BUNDLE_DIR + name + ".bytes", false) is not { } opened)
            return null;

        return mapBundle[name] = opened;
    }

    /// <summary>
    /// Makes an object from the template, below the anchor. Without a bundle name, the bundle is named like the
    /// template.
    /// </summary>
    public static Node? LoadUIObjectFromBundle(string? sBundle, string sRes, Node? trAnchor)
    {
        if (!trAnchor.IsAlive())
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Anchor is null at LoadUIObjectFromBundle");
            return null;
        }
        if (string.IsNullOrEmpty(sBundle))
            sBundle = sRes;
        if (LoadBundle(sBundle) is not { } bundle)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Bundle cant be opened:" + sBundle);
            return null;
        }
        if (bundle.Load<Node>(sRes) is not { } template)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"Bundle res cant be loaded:{sBundle}.{sRes}");
            return null;
        }
        var made = Node.Spawn(template, trAnchor);
        if (made == null)
            return null;

        made.Name = template.Name;
        _ProcInstantiatedRes(made);
        return made;
    }

    public static void LoadBaseBundle(Bundle ab)
    {
        ab.LoadAll(arUIBase);
        _InitBundleAtlas(ab);
    }

    /// <summary>
    /// Loads the fonts if <see cref="arUIBase"/> has the template "UIRef", with the component of that name.
    /// </summary>
    public static void _InitBundleAtlas(Bundle ab)
    {
        if (arUIBase.FindLast(template => template.Name == "UIRef")?.Get<UIRef>() != null)
            GUIUpdateSettings.LoadSetting();
    }

    /// <summary>Null, as there are no advertisements.</summary>
    public static Node? LoadAdvertiseForm(string sRes, Node? trAnchor) => null;

    public static void _ProcInstantiatedRes(Node go)
    {
        go.AllBelow(animators);
        foreach (var animator in animators)
            if (!animator.IsBound)
                animator.Bind();
        animators.Clear();
    }

    /// <summary>Closes the bundles of screens. What was loaded from them stays.</summary>
    public static void ClearAssetBundles()
    {
        foreach (var bundle in mapBundle.Values)
            bundle.Close();
        mapBundle.Clear();
    }
}
