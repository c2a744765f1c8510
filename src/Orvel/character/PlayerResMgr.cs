namespace Orvel;

/// <summary>
/// Loads all that characters are made of. What <see cref="LoadRes"/> has loaded is kept until
/// <see cref="ClearAllCacheOnGC"/>. A resource is known by its kind and name, whatever group it came from.
/// </summary>
public sealed partial class PlayerResMgr : Component
{
    public enum eLoadType
    {
        none = 0,
        hero_model = 1,
        npc_model = 2,
        role_anm = 11,
        weapon = 31,
        pet = 32,
    }

    /// <summary>One request for a resource; with a background load <see cref="oResult"/> is set later.</summary>
    public sealed class LoadRequest
    {
        public int eType;
        public string sGroup = "";
        public string sResFile = "";
        public bool bAsync;

        /// <summary>The routine that loads the resource; null unless it is loaded in the background.</summary>
        public Routine? WaitObj;

        /// <summary>The resource; null until it is loaded. It stays null if loading fails.</summary>
        public EngineObject? oResult;

        /// <summary>No warning is logged when the bundle lacks the resource.</summary>
        internal bool IsOptional;
    }

    /// <summary>
    /// One kind of resource: how its bundles are named, how the names in them begin, and what was loaded.
    /// </summary>
    sealed record Kind(string Bundle, string Prefix = "")
    {
        public readonly Dictionary<string, EngineObject> Loaded = [];
    }

    public const string BUNDLE_DIR = "player/";

    public static PlayerResMgr? _inst;
    public static PlayerResMgr? Cur => _inst;

    /// <summary>The template of a character in a scene.</summary>
    public Node? pfPlayer;

    /// <summary>The template of an NPC of the lobby.</summary>
    public Node? pfLobbyNPC;

    /// <summary>The template of a figure on a screen.</summary>
    public Node? pfUIPlayer;

    /// <summary>The template of a pet.</summary>
    public Node? pfPetMain;

    /// <summary>The template of a projectile.</summary>
    public Node? pfShoot;

    /// <summary>The template of a weapon.</summary>
    public Node? pfWeapon;

    /// <summary>The template of a usable item on the ground.</summary>
    public Node? pfPickObj;

    public readonly PlayerAnmClipResMgr mAnmClipResMgr = new();
    public readonly WeaponAnmClipResMgr mWpnAnmClipResMgr = new();

    /// <summary>The requests that are still loading.</summary>
    public readonly List<LoadRequest> lstRequest = [];

    readonly Kind heroes = new("playermodel");
    readonly Kind npcs = new("playernpc");
    readonly Kind acts = new("playeranm");
    readonly Kind weapons = new("playerweapon", "wp");
    readonly Kind pets = new("playerpet", "pet");
    readonly Dictionary<string, Bundle> mapBundle = [];

    /// <summary>The assets of the base bundle, kept as long as the client runs; null before it is loaded.</summary>
    EngineObject[]? arResBase;

    static PlayerResMgr() => StaticState.Register(() => _inst = null);

    public static void Init()
    {
        if (_inst.IsAlive())
            return;

        var holder = new Node("PlayerResMgr");
        if (Scenes.Find("GameFramework") is { } framework)
            holder.MoveUnder(framework, false);
        holder.Persist();
        _inst = holder.Add<PlayerResMgr>();
    }

    protected override void OnCreated()
    {
        pfPlayer = ContentFiles.Load<Node>("Prefab/Player/Player");
        pfLobbyNPC = ContentFiles.Load<Node>("Prefab/Player/LobbyNPC");
        pfUIPlayer = ContentFiles.Load<Node>("Prefab/Player/PlayerGUI");
        pfPetMain = ContentFiles.Load<Node>("Prefab/Player/Pet");
        pfShoot = ContentFiles.Load<Node>("Prefab/Battle/Shoot");
        pfWeapon = ContentFiles.Load<Node>("Prefab/Player/Weapon");
        pfPickObj = ContentFiles.Load<Node>("Prefab/Player/PickItem");
    }

    public bool IsBaseBundleLoaded() => arResBase != null;

    public void LoadBaseBundle(Bundle ab)
    {
        var all = new List<EngineObject>();
        ab.LoadAll(all);
        arResBase = [.. all];
    }

    Kind? KindOf(int type) =>
        (eLoadType)type switch
        {
            eLoadType.hero_model => heroes,
            eLoadType.npc_model => npcs,
            eLoadType.role_anm => acts,
            eLoadType.weapon => weapons,
            eLoadType.pet => pets,
            _ => null,
        };

    /// <summary>
    /// Loads a resource of an <see cref="eLoadType"/>. If it is missing, the result is null; a background load instead
    /// returns a request whose <see cref="LoadRequest.oResult"/> stays null. While a resource is loading in the
    /// background, every caller gets that request, even one that wants the resource at once.
    /// </summary>
    public LoadRequest? LoadRes(int nType, string sGroup, string sRes, bool bAsync) =>
        Load(nType, sGroup, sRes, bAsync, optional: false);

    /// <summary>Loads an optional resource at once; null, without a warning, when its bundle lacks it.</summary>
    public EngineObject? LoadOptional(eLoadType type, string group, string name) =>
        Load((int)type, group, name, bAsync: false, optional: true)?.oResult;

    LoadRequest? Load(int nType, string sGroup, string sRes, bool bAsync, bool optional)
    {
        for (int i = 0; i < lstRequest.Count; i++)
            if (lstRequest[i].eType == nType && lstRequest[i].sResFile == sRes)
                return lstRequest[i];
        if (KindOf(nType) is not { } kind)
            return null;

        var request = new LoadRequest
        {
            eType = nType,
            sGroup = sGroup,
            sResFile = sRes,
            bAsync = bAsync,
            IsOptional = optional,
        };
        if (kind.Loaded.TryGetValue(sRes, out var known))
            request.oResult = known;
        else if (bAsync)
        {
            lstRequest.Add(request);
            request.WaitObj = Run(crLoadAsync(request, kind));
            if (request.WaitObj != null)
                return request;

            lstRequest.Remove(request);
            return null;
        }
        else if (!_LoadSync(request, kind))
            return null;
        return request;
    }

    bool _LoadSync(LoadRequest request, Kind kind)
    {
        if (LoadBundle(kind.Bundle + request.sGroup) is not { } bundle)
        {
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "PlBundle cant be opened:" + request.sGroup);
            return false;
        }
        return Take(request, kind, bundle.Load<EngineObject>(kind.Prefix + request.sResFile));
    }

    static bool Take(LoadRequest request, Kind kind, EngineObject? loaded)
    {
        if (loaded == null)
        {
            if (!request.IsOptional)
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"PlBundle cant be opened:{request.sGroup},{request.sResFile}");
            return false;
        }
        kind.Loaded[request.sResFile] = loaded;
        request.oResult = loaded;
        return true;
    }

    /// <summary>
    /// Loads in the background. The request leaves <see cref="lstRequest"/> even when it fails, so that the next
    /// request for the resource tries again.
    /// </summary>
    IEnumerator<Wait> crLoadAsync(LoadRequest request, Kind kind)
    {
        if (Scenes.ActiveName == "PVE")
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "Load in battle:" + request.sResFile);
        string name = kind.Bundle + request.sGroup;
        if (LoadBundle(name) is { } bundle)
        {
            var loading = bundle.LoadLater(kind.Prefix + request.sResFile, typeof(EngineObject));
            yield return Wait.For(loading);
            Take(request, kind, loading.Result);
            lstRequest.Remove(request);
            if (!IsLoadingFrom(name))
                UnloadBundle(bundle);
            yield break;
        }
        LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "PlBundle cant be opened:" + request.sGroup);
        lstRequest.Remove(request);
    }

    bool IsLoadingFrom(string bundle)
    {
        for (int i = 0; i < lstRequest.Count; i++)
            if (KindOf(lstRequest[i].eType)!.Bundle + lstRequest[i].sGroup == bundle)
                return true;
        return false;
    }

    public Bundle? LoadBundle(string name)
    {
        if (mapBundle.TryGetValue(name, out var open) && open.IsAlive())
            return open;

        mapBundle.Remove(name);
        if (BundleUtils.BundleFromFile($"{BUNDLE_DIR}{name}.bytes", false) is not { } bundle)
            return null;

        mapBundle[name] = bundle;
        return bundle;
    }

    /// <summary>Closes the bundle; what was loaded from it stays usable.</summary>
    public void UnloadBundle(Bundle? ab)
    {
        if (!ab.IsAlive())
            return;

        foreach (var (name, bundle) in mapBundle)
        {
            if (bundle != ab)
                continue;

            mapBundle.Remove(name);
            break;
        }
        ab.Close();
    }

    public void ClearAssetBundles()
    {
        foreach (var bundle in mapBundle.Values)
            bundle.Close();
        mapBundle.Clear();
    }

    public void ClearAllCacheOnGC()
    {
        ClearAssetBundles();
        foreach (var kind in (ReadOnlySpan<Kind>)[heroes, npcs, acts, weapons, pets])
            kind.Loaded.Clear();
    }
}
