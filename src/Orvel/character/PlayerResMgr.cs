using Vorn.Lua;

namespace Orvel;

/// <summary>Loads all that characters are made of, and keeps it.</summary>
[Script]
public partial class PlayerResMgr : Component
{
    public enum eLoadType { none = 0, hero_model = 1, npc_model = 2, role_anm = 11, weapon = 31, pet = 32 }

    [Script]
    public sealed class LoadRequest
    {
        public int eType;
        public string sGroup = "", sResFile = "";
        public bool bAsync;
        /// <summary>Others may wait for it; none when nothing is loading.</summary>
        public Routine? WaitObj;
        public EngineObject? oResult;
    }

    public const string BUNDLE_DIR = "player/";

    public static PlayerResMgr? _inst;
    public static PlayerResMgr? Cur => _inst;

    /// <summary>The templates that come with the program.</summary>
    public Node? pfPlayer, pfLobbyNPC, pfUIPlayer, pfPetMain, pfShoot, pfWeapon, pfPickObj;
    public readonly PlayerAnmClipResMgr mAnmClipResMgr = new();
    public readonly WeaponAnmClipResMgr mWpnAnmClipResMgr = new();
    public readonly List<LoadRequest> lstRequest = [];

    static PlayerResMgr() => StaticState.Register(() => _inst = null);

    public static void Init() { }
    public bool IsBaseBundleLoaded() => false;
    public void LoadBaseBundle(Bundle ab) { }
    public LoadRequest? LoadRes(int nType, string sGroup, string sRes, bool bAsync) => null;
    public Bundle? LoadBundle(string name) => null;
    public void UnloadBundle(Bundle? ab) { }
    public void ClearAssetBundles() { }
    public void ClearAllCacheOnGC() { }
}
